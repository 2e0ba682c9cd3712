const IGNORED = /[\s,.!?:;()[\]<>/\\|+_\-~'"`，。！？；：“”‘’（）【】《》、·•]+/g

/** The same for texts that differ only in case, spaces and punctuation. An empty one is like no other. */
export function normalizeComparableText(text: string | undefined): string {
  return (text ?? '').trim().toLowerCase().replace(IGNORED, '')
}
