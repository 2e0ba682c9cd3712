/** A recipe's free-text duration in the few letters that a tile has room for: "1小时30分钟" as "1h 30min". */
export function formatDurationLabel(duration: string | null | undefined): string {
  const text = duration?.trim()
  if (!text) return '--'
  // "2 hours" alone reads well as it is; before minutes the hours must not get lost.
  const hours = /(\d{1,6}(?:\.\d{1,6})?)\s*(?:小?时|h(?=\D*\d+\s*min))/i.exec(text)?.[1]
  const minutes = /(\d{1,6})\s*(?:分|min(?:ute)?s?\b)/i.exec(text)?.[1]
  if (hours || minutes) {
    return [hours && `${Math.round(Number(hours) * 10) / 10}h`, minutes && `${Number(minutes)}min`]
      .filter(Boolean)
      .join(' ')
  }
  return text
    .replace(/小时|时/g, 'h')
    .replace(/分钟|分/g, 'min')
    .replace(/\s+/g, ' ')
    .trim()
}
