/** A page that asks whether one is human, or that its server is down, says so at its beginning. */
const REFUSAL =
  /<title>\s*(?:滑动验证|安全验证|验证码|502 Bad Gateway)|humancheck_captcha|请完成验证后继续访问|访问过于频繁/i
const REFUSAL_WITHIN = 12_000

/** Whether a site has sent this in place of the page that was asked for. */
export const isRefusalPage = (html: string): boolean => REFUSAL.test(html.slice(0, REFUSAL_WITHIN))
