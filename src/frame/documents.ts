import { Html, html } from '../domain/html'
import type { ResolvedLanguage } from './languageChoice'

const LANGUAGE_TAGS: Record<ResolvedLanguage, string> = { zh: 'zh-CN', 'zh-Hant': 'zh-Hant', en: 'en' }

/** "May 6, 2024" */
export function formatDate(time: Date, language: ResolvedLanguage): string {
  try {
    return time.toLocaleDateString(LANGUAGE_TAGS[language], {
      year: 'numeric',
      month: 'long',
      day: 'numeric',
    })
  } catch {
    return time.toISOString().slice(0, 10)
  }
}

/** A document that needs nothing but itself: it loads no file, and has no script. */
export function renderShareDocument(language: ResolvedLanguage, head: Html, body: Html): string {
  return html`<!DOCTYPE html>
<html lang="${LANGUAGE_TAGS[language]}">
<head>${head}</head>
<body>${body}</body>
</html>
`.markup
}

/**
 * Noto's Korean fonts write Chinese in the way of the document's language. In a Chinese one they leave a gap after the
 * apostrophe of "Grandma’s", so that comes from elsewhere.
 */
export const DOCUMENT_FONTS = `
@font-face { font-family: Apostrophe; src: local('DejaVu Sans'); unicode-range: U+2019 }
html:lang(zh) { --apostrophe: Apostrophe }
html { --sans: var(--apostrophe, -apple-system), -apple-system, 'Segoe UI', Roboto, 'PingFang SC', 'Noto Sans CJK KR', 'Noto Sans CJK SC', Arial, sans-serif;
  --serif: var(--apostrophe, Georgia), Georgia, 'Songti SC', 'Noto Serif CJK KR', 'Noto Serif CJK SC', serif }`

export function renderDocumentHead(title: string, styles: string): Html {
  return html`
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${new Html(DOCUMENT_FONTS + styles)}</style>
`
}
