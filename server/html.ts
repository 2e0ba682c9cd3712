import type { IncomingMessage, ServerResponse } from 'node:http'
import { Html, html } from '../src/domain/html'

export { Html, html }

/** As pages name them. */
export type PageLanguage = 'zh' | 'zh-Hant' | 'en'

/** The language that the reader's browser asks for first, unless another one is wanted. */
export function readerLanguage({ headers }: IncomingMessage, wanted?: string | null): PageLanguage {
  const language = wanted ?? headers['accept-language'] ?? ''
  if (!/^zh\b/i.test(language)) return 'en'
  return /^zh-(hant|tw|hk|mo)\b/i.test(language) ? 'zh-Hant' : 'zh'
}

interface Page {
  language: PageLanguage
  title: string
  body: Html
  status?: number
  /** More for the page's head: styles of its own, or what chats show of a link to it. */
  head?: Html
}

const STYLE = new Html(`
  :root { color-scheme: light dark; --background: #f4f1ec; --surface: #fff; --text: #222; --soft: #5f584d;
    --line: #dcd4c8; --accent: #a8502f }
  @media (prefers-color-scheme: dark) {
    :root { --background: #0f1115; --surface: #171a21; --text: #f3f4f6; --soft: #b6bbc6; --line: #343a46;
      --accent: #ee9b7e }
  }
  * { box-sizing: border-box }
  body { max-width: 44rem; margin: 0 auto; padding: 2rem 1.25rem 4rem; background: var(--background);
    color: var(--text); font: 1rem/1.65 system-ui, sans-serif; overflow-wrap: anywhere }
  h1 { font-size: 1.6rem; line-height: 1.3 } h2 { margin: 2rem 0 .5rem; font-size: 1.1rem }
  ul { padding-left: 1.2rem } li { margin: .35rem 0 } a { color: var(--accent) } .soft { color: var(--soft) }
  article { margin: 1rem 0; padding: 1rem 1.25rem; background: var(--surface); border: 1px solid var(--line);
    border-radius: 1rem }
  .message { white-space: pre-wrap } .pictures img { height: 9rem; margin: 0 .5rem .5rem 0; border-radius: .5rem }
  label { display: block; margin: .75rem 0; font-weight: 600 }
  textarea { display: block; width: 100%; min-height: 4.5rem; margin-top: .25rem; padding: .6rem .75rem;
    background: var(--background); color: inherit; border: 1px solid var(--line); border-radius: .6rem;
    font: inherit; font-weight: 400; field-sizing: content }
  button { padding: .55rem 1.25rem; background: var(--accent); color: var(--background); border: 0;
    border-radius: .6rem; font: inherit; font-weight: 600; cursor: pointer }`)

/** Sends a page that runs no scripts and loads nothing from elsewhere. */
export function sendPage(
  response: ServerResponse,
  { language, title, body, status = 200, head = new Html('') }: Page,
): void {
  const page = html`<!doctype html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<link rel="icon" href="/icon.svg">
<title>${title}</title>
<style>${STYLE}</style>
${head}
</head>
<body>
<h1>${title}</h1>
${body}
</body>
</html>
`
  response.writeHead(status, {
    'Content-Type': 'text/html; charset=utf-8',
    'Content-Security-Policy':
      "default-src 'none'; img-src 'self'; style-src 'unsafe-inline'; form-action 'self'; base-uri 'none'; frame-ancestors 'none'",
    'Cache-Control': 'no-store',
    'Referrer-Policy': 'no-referrer',
  })
  response.end(page.markup)
}
