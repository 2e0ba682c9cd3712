/**
 * The name under which a screen view is counted: its route file ("/recipe-share/[token]"), so that no id or
 * other value of the user's gets into the count.
 */
export function buildTrackedScreenRoute(
  pathname: string | undefined,
  segments: readonly (string | undefined)[],
): string {
  const parts = segments.map(part => (part ?? '').trim().replace(/^\/+|\/+$/g, '')).filter(Boolean)
  return parts.length > 0 ? `/${parts.join('/')}` : (pathname ?? '').trim()
}
