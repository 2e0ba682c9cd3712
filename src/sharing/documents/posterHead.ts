/*
 * Holds the styles that the posters of recipes and plans have in common and wraps them into a
 * document head. A poster passes its title and, if it needs them, rules of its own. The class
 * names are a contract with the markup of the poster builders and of recipeParts, so a class
 * renamed there loses its looks here without any error.
 */
import type { Html } from '../../domain/html'
import { renderDocumentHead } from '../../frame/documents'

/**
 * The placeholder's left padding equals its letter spacing, which also follows the last letter;
 * without it the word would stand off centre. Step numbers lie outside the flow in the 40 pixels
 * left free beside the text, and the minimum height of 26 pixels keeps a step without words as
 * tall as its number.
 */
const POSTER_STYLES = `
* { box-sizing: border-box; margin: 0; padding: 0 }
html { overflow: hidden }
body { background: #f6f1e8; color: #2d2620; font: 16px/1.6 var(--sans); -webkit-text-size-adjust: 100% }
main { width: 100%; max-width: 720px; margin: 0 auto; background: #fff; overflow-wrap: anywhere }
h1, h2, .description, .placeholder { font-family: var(--serif) }
.cover { display: block; width: 100%; height: 200px; object-fit: cover }
.placeholder { display: flex; align-items: center; justify-content: center; min-height: 220px; padding-left: .4em;
  background: #efe6d8; color: #8d7757; font-size: 34px; letter-spacing: .4em }
.content { padding: 28px 24px 24px }
h1 { font-size: 34px; line-height: 1.25; font-weight: 700; text-wrap: balance }
.description { margin-top: 12px; color: #6a5d50; white-space: pre-wrap }
.meta, .tags { display: flex; flex-wrap: wrap; gap: 8px; margin-top: 16px; font-size: 13px; line-height: 1.5 }
.meta span { padding: 4px 11px; border-radius: 14px; background: #f6efe4; color: #5b4c3e }
.tags { gap: 6px; margin-top: 10px }
.tags span { padding: 2px 9px; border: 1px solid #e6d9c6; border-radius: 12px; color: #75644f }
h2 { margin-top: 34px; padding-bottom: 8px; border-bottom: 1px solid #2d2620; font-size: 23px; line-height: 1.35; font-weight: 700 }
h3 { color: #ab4a28; font-size: 14px; line-height: 1.5; font-weight: 700 }
.empty { margin-top: 14px; color: #75644f }
ul, ol { list-style: none }
.ingredients section { margin-top: 16px }
.ingredients li { position: relative; padding: 3px 0 3px 16px }
.ingredients li::before { content: ''; position: absolute; left: 2px; top: 14px; width: 5px; height: 5px; border-radius: 50%; background: #d9b9a0 }
.steps > li { position: relative; margin-top: 18px; padding-left: 40px }
.steps b { position: absolute; left: 0; top: 0; width: 26px; height: 26px; border-radius: 50%; background: #ab4a28; color: #fff;
  font-size: 13px; line-height: 26px; text-align: center }
.steps p { min-height: 26px; white-space: pre-wrap }
.steps img { display: block; width: 60%; height: 120px; margin: 12px auto 0; border-radius: 14px; object-fit: cover }
footer { margin-top: 38px; padding-top: 16px; border-top: 1px solid #eadfce; color: #ab4a28; font-size: 12px; font-weight: 700;
  letter-spacing: .32em; text-align: center; text-transform: uppercase }
`

/** The head of every poster: one white column on paper, as wide as its page up to 720 pixels. */
export function renderPosterHead(title: string, moreStyles = ''): Html {
  // The additions must come last: at equal weight the later rule wins, which is how the plan
  // poster turns the shared 23 pixel h2 into one of 25.
  return renderDocumentHead(title, POSTER_STYLES + moreStyles)
}
