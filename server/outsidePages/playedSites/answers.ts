/** Answers one address of a played site; nothing where it has no page. */
export type PlayedSite = (address: URL) => Response | undefined

export const page = (head: string, body: string): Response =>
  new Response(
    `<!DOCTYPE html>\n<html lang="zh-CN">\n<head>\n<meta charset="utf-8">\n${head}\n</head>\n<body>\n${body}\n</body>\n</html>\n`,
    { headers: { 'Content-Type': 'text/html; charset=utf-8' } },
  )

export const redirect = (address: string): Response =>
  new Response(null, { status: 302, headers: { Location: address } })

/** A text as it stands in markup and in its attributes. */
export const inMarkup = (text: string): string => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

/** JSON as the platforms write it into their scripts: without a slash that could end one. */
export const scriptJson = (value: unknown): string => JSON.stringify(value).replaceAll('/', '\\u002F')
