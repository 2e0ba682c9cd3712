/** The tests have no system that could show an alert. */
export function showSystemAlert(title = '', message = ''): void {
  throw new Error(`An alert was raised where none can be shown: ${title} ${message}`)
}
