/** Markup that may stand in a document as it is. */
export class Html {
  readonly markup: string

  constructor(markup: string) {
    this.markup = markup
  }
}

/** What may be left out is shown as nothing. */
type Content = string | number | Html | false | undefined | Content[]

/** Writes markup: html`<p>${description}</p>`. Whatever is put in is shown as text, unless it is such markup itself. */
export function html(parts: TemplateStringsArray, ...contents: Content[]): Html {
  return new Html(parts.reduce((markup, part, place) => markup + write(contents[place - 1]) + part))
}

/** Control characters and halves of an emoji: the picture of a poster is drawn from XML, which has no place for them. */
const UNWRITABLE = /[^\P{Cc}\t\n\r]|[\p{Cs}\uFFFE\uFFFF]/gu

function write(content: Content): string {
  if (content instanceof Html) return content.markup
  if (Array.isArray(content)) return content.map(write).join('')
  return content === false ? '' : escapeSharePdfHtml(content).replace(UNWRITABLE, '')
}

const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#039;',
}

export function escapeSharePdfHtml(value: unknown): string {
  return String(value ?? '').replace(/[&<>"']/g, sign => ESCAPES[sign] ?? sign)
}

/** JSON for a script element. No text in it can end the element, or break a line where older scripts allow none. */
export const jsonInScript = (data: unknown): string =>
  JSON.stringify(data).replace(
    /[<\u2028\u2029]/g,
    letter => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`,
  )
