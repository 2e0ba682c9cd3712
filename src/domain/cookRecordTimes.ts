/** The local HH:MM at which a meal was cooked; "--:--" for a text that tells no time. */
export function getCookRecordTime(timestamp: string): string {
  const date = new Date(timestamp)
  if (Number.isNaN(date.getTime())) return '--:--'
  return [date.getHours(), date.getMinutes()].map(part => String(part).padStart(2, '0')).join(':')
}

/** The same where it may be a bare "7:45" instead, as in some stored records. */
export function readCookRecordTime(stored: string): string {
  const time = getCookRecordTime(stored.trim())
  if (time !== '--:--') return time
  const [, hours = '', minutes] = /(?<!\d)(\d|[01]\d|2[0-3]):([0-5]\d)/.exec(stored) ?? []
  return hours ? `${hours.padStart(2, '0')}:${minutes}` : time
}
