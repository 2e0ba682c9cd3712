const MEGABYTE = 1024 ** 2
const GIGABYTE = 1024 ** 3

/** The size of a backup, roughly: nobody cares for less than a kilobyte. */
export function formatBytes(bytes: number): string {
  if (bytes <= 0) return '0 KB'
  if (bytes < MEGABYTE) return `${Math.max(1, Math.round(bytes / 1024))} KB`
  if (bytes < GIGABYTE) return `${(bytes / MEGABYTE).toFixed(1)} MB`
  return `${(bytes / GIGABYTE).toFixed(1)} GB`
}
