/*
 * Writes the whole style sheet of the book as one string, for one page size, one palette and one
 * pair of fonts. Sizes that depend on the page are worked out first and written into the rules as
 * pixels, while colours and fonts go through variables on :root. The helpers at the end write
 * those variables and the font faces. Class names are shared with the functions that build the
 * pages, and the setter measures with these rules, so a changed name or size also changes how
 * texts are divided.
 */
import { SYSTEM_FONT } from '../../platform/fonts'
import type { BookColors } from './bookColors'
import type { RecipeBookFont, RecipeBookFontSet } from './recipeBookFonts'

/** The narrowest page that is set in the larger letters and margins. */
const WIDE = 300

/**
 * The look of the pages. What fits on a page is found by laying it out in these styles, so a size here is also a
 * decision on where pages end. Boxes that lie on a page have a thin outline and a soft shadow, like stuck-on labels.
 */
export function recipeBookStyles(
  colors: BookColors,
  width: number,
  height: number,
  fonts: RecipeBookFontSet,
): string {
  // A width of 300 counts as wide, 299 doesn't, and the height has no say. The list of ingredients
  // reckons with the wide margins: 22 + 18 for the paper, 2 × 9 for the padding of the grid, 2 for
  // its outline and 14 between the columns make the 74 of BESIDE_COLUMNS. On a narrow page these
  // come to 65, so a column is taken for 4.5px narrower than it is, and a line goes across both a
  // little sooner. Whoever changes one of these sizes must change that sum too.
  const isWide = width >= WIDE
  // The narrow value comes first. Some pairs hang together: the height of .page-body is the page
  // less the padding of .paper above and below and the 21px of the header, so 13 + 29 + 21 = 63 on
  // a narrow page and 17 + 32 + 21 = 70 on a wide one. A page 428px high leaves 358 for the body.
  // The cover hides its header and has its own padding, hence 24 + 20 = 44 and 28 + 23 = 51. With
  // other paddings alone, the body would run into the footer or leave a gap.
  const choose = (narrow: string | number, wide: string | number) => (isWide ? wide : narrow)
  // A bit more than a quarter of the body's height, with 70 taken off at either width, rounded
  // down and never above 132: a page of 428 gives 358 × 0.28 = 100.24, so 100, and the limit is
  // reached from 542 on. It is the height of a plain figure, fixed before its picture comes, so
  // that a late picture moves no text. Round pictures set their height to auto and get it from a
  // padding of 100% of their width instead.
  const pictureHeight = Math.floor(Math.min(132, (height - 70) * 0.28))
  // Declarations to put inside a rule, not a rule of their own, so what stands before them must
  // end with a semicolon. They come last in the rules that use them and would win over a border,
  // background or shadow set earlier there. The outline adds 2px to the height of a box that grows
  // with its text, which counts when a page is filled. The shadow takes no room, and shows past
  // the edge of the body only thanks to the clip margin of .page-body.
  const label = 'border: 1px solid var(--line); background: var(--paper); box-shadow: 2px 2px 0 var(--wash);'
  // The order of the rules matters where selectors weigh the same. The padding of .cover wins over
  // that of .paper, and the smaller letters of .long over those of .recipe-title, only because
  // they stand later. Of the two overflow lines in .page-body, a browser that doesn't know clip
  // drops the second and keeps hidden. The 68% and the 6px of .ingredient-amount are repeated in
  // recipePages as MOST_FOR_AMOUNT and BEFORE_AMOUNT, which decide on lines that go across both
  // columns. As all this is a template string, a backtick in a style or its comments would end it.
  return `${fontFaces(fonts)}
:root {
  ${declarations(colors)}
  --title: ${familyName(fonts.title)};
  --body: ${familyName(fonts.body)};
}

* { box-sizing: border-box; }
html, body { width: 100%; height: 100%; margin: 0; overflow: hidden; background: var(--background); }
body {
  color: var(--ink);
  font-family: var(--body);
  font-weight: 400;
  font-synthesis: none;
  -webkit-text-size-adjust: none;
  text-size-adjust: none;
  -webkit-tap-highlight-color: transparent;
  -webkit-user-select: none;
  user-select: none;
}
p, h1, dl, dt, dd, figure { margin: 0; padding: 0; font-size: inherit; font-weight: 400; }
button { padding: 0; border: 0; background: none; color: inherit; font: inherit; text-align: left; }
button:focus { outline: none; }
button:focus-visible { outline: 2px solid var(--rust); outline-offset: 2px; }
#book { width: ${width}px; height: ${height}px; margin: 0 auto; touch-action: none; }
#measuring { position: fixed; left: -10000px; top: 0; width: ${width}px; visibility: hidden; }

.paper {
  position: relative;
  width: ${width}px;
  height: ${height}px;
  padding: ${choose('13px 13px 29px 18px', '17px 18px 32px 22px')};
  overflow: hidden;
  border-radius: 1px 4px 4px 1px;
  background: radial-gradient(var(--grain) 0.7px, transparent 0.9px) 0 0 / 7px 7px var(--paper);
  box-shadow: inset 9px 0 12px -10px var(--shade);
}
.paper > header {
  height: 21px;
  overflow: hidden;
  color: var(--muted);
  font-size: 11px;
  line-height: 16px;
  letter-spacing: 0.5px;
  text-overflow: ellipsis;
  white-space: nowrap;
}
/* Outlines and shadows reach a little over its edges. Older phones cut them off. */
.page-body {
  position: relative;
  display: flow-root;
  height: ${height - Number(choose(63, 70))}px;
  overflow: hidden;
  overflow: clip;
  overflow-clip-margin: 8px;
}
.paper > footer {
  position: absolute;
  right: ${choose(13, 18)}px;
  bottom: 9px;
  left: ${choose(18, 22)}px;
  color: var(--muted);
  font: 11px/16px var(--title);
  text-align: right;
}
.paper > footer::before { content: ''; position: absolute; top: 8px; left: 0; width: 17px; height: 1px; background: var(--rust); }
.recipe > footer::after {
  content: attr(data-label);
  position: absolute;
  right: 25px;
  left: 26px;
  overflow: hidden;
  font-family: var(--body);
  text-align: left;
  text-overflow: ellipsis;
  white-space: nowrap;
}
.cover > footer, .overview > footer, .end > footer, .cover > header { display: none; }

.block { display: flow-root; margin-bottom: 5px; }
.block > p { font-size: 14px; line-height: 21px; white-space: pre-wrap; overflow-wrap: anywhere; }
.whole-words { word-break: keep-all; }

.recipe-heading {
  display: grid;
  grid-template-columns: minmax(0, 1fr) 32%;
  column-gap: 8px;
  align-items: start;
  min-height: ${choose(78, 88)}px;
  margin: 2px 0 10px;
}
.recipe-heading.no-image {
  grid-template-columns: minmax(0, 1fr);
  min-height: 0;
  margin-bottom: 4px;
  padding-bottom: 4px;
  border-bottom: 1px solid var(--line);
}
.category, .meta, .counts {
  display: inline-block;
  max-width: 100%;
  margin: 2px 4px 2px 0;
  padding: 1px 6px;
  border: 1px solid var(--line);
  border-radius: 3px;
  background: var(--wash);
  vertical-align: top;
}
.category > p, .meta > p, .counts > p { color: var(--muted); font-size: 11px; line-height: 18px; }
.category > p { color: var(--rust-ink); font-family: var(--title); }
.recipe-title { padding: 3px 7px; ${label} }
.recipe-title > p {
  font-family: var(--title);
  font-size: ${choose(24, 28)}px;
  line-height: ${choose(28, 33)}px;
  letter-spacing: 1px;
  text-wrap: balance;
}
.long > p { font-size: ${choose(18, 20)}px; line-height: ${choose(24, 26)}px; letter-spacing: 0; }
.recipe-info > .recipe-title { margin-bottom: 6px; }

.block-label { display: flex; margin: 7px 0 4px; font: 15px/22px var(--title); }
.block-label::before { content: ''; flex: none; width: 3px; height: 17px; margin: 3px 7px 0 0; background: var(--rust); }
.ingredients-grid {
  display: grid;
  grid-template-columns: repeat(2, minmax(0, 1fr));
  column-gap: 14px;
  margin-bottom: 5px;
  padding: 3px 9px;
  ${label}
}
.ingredients-grid > .ingredient { margin: 0; border-bottom: 1px dotted var(--line); }
.ingredients-grid p { display: flex; align-items: baseline; min-height: 22px; white-space: normal; }
.ingredients-grid > .wide { grid-column: 1 / -1; }
.ingredient-name { flex: 1; }
.ingredient-amount { flex: none; max-width: 68%; margin-left: 6px; color: var(--muted); text-align: right; }
.ingredient-name, .ingredient-amount { min-width: 0; word-break: break-word; }
.step { position: relative; margin-bottom: 4px; padding: 2px 7px 2px 34px; ${label} }
.step > p { min-height: 21px; text-wrap: pretty; }
.step-number {
  position: absolute;
  top: 2px;
  left: 7px;
  width: 21px;
  height: 21px;
  border: 1px solid var(--strong);
  border-radius: 48% 52% 47% 53%;
  background: var(--wash);
  font: 14px/20px var(--title);
  text-align: center;
  transform: rotate(-5deg);
}

/* A page that has room for a little more. */
.tight > .recipe-heading { margin: 0 0 3px; }
.tight .recipe-image { width: 88%; margin-left: 12%; }
.tight .block-label { margin: 4px 0 2px; }
.tight > .step { margin-bottom: 2px; padding-top: 1px; padding-bottom: 0; }
.tight > .step > .step-number { top: 0; }
.tight > .step > p, .tight .ingredient > p { min-height: 20px; line-height: 20px; }

figure {
  position: relative;
  width: 100%;
  height: ${pictureHeight}px;
  margin: 8px 0 10px;
  overflow: hidden;
  border-radius: 3px;
  background: var(--soft);
}
figure > img { display: block; width: 100%; height: 100%; object-fit: contain; }
figure > img:not([src]) { visibility: hidden; }
.recipe-image > img, .cover-photo > img, .toc-photo > img, .dish-photo > img { object-fit: cover; }
.image-status {
  position: absolute;
  top: 0;
  right: 0;
  bottom: 0;
  left: 0;
  display: flex;
  align-items: center;
  justify-content: center;
  color: var(--muted);
  font: 11px/15px var(--body);
  text-align: center;
  pointer-events: none;
}
.image-caption { color: var(--muted); font-size: 11px; line-height: 17px; }
.recipe-image {
  height: auto;
  margin: 4px 0 0;
  border: 4px solid var(--paper);
  border-radius: 50%;
  box-shadow: 0 0 0 1px var(--line), 2px 3px 6px var(--shade);
}
.recipe-image::before { content: ''; display: block; padding-top: 100%; }
.recipe-image > img { position: absolute; top: 0; left: 0; }
.dish-photo {
  max-width: 90%;
  margin: 16px auto 0;
  border: 6px solid var(--paper);
  border-radius: 2px;
  box-shadow: 0 0 0 1px var(--line), 2px 4px 9px var(--shade);
  transform: rotate(-1.2deg);
}
/* There it only adorns the page. */
.overview .missing, .contents .dish-photo.missing { display: none; }

.toc-back { display: block; width: 100%; min-height: 44px; padding: 8px 0; color: var(--rust-ink); font-size: 14px; line-height: 21px; }
.category-heading > p { font-family: var(--title); font-size: 18px; line-height: 25px; }
.toc-category, .toc-row { display: grid; width: 100%; column-gap: 8px; }
.toc-category {
  grid-template-columns: fit-content(calc(100% - 45px)) minmax(0, 1fr);
  align-items: baseline;
  padding: 5px 0 3px;
}
.toc-category > p {
  padding: 1px 9px;
  border: 1px solid var(--line);
  border-left: 3px solid var(--rust);
  background: var(--wash);
  box-shadow: 2px 2px 0 var(--line);
  font-family: var(--title);
  font-size: 15px;
  line-height: 23px;
}
.toc-count { color: var(--muted); font-size: 11px; }
.toc-row {
  grid-template-columns: 30px minmax(0, auto) minmax(5px, 1fr) minmax(19px, auto);
  align-items: center;
  min-height: 44px;
  padding: 3px 0;
}
.toc-photo, .toc-initial {
  width: 30px;
  height: 30px;
  margin: 0;
  border: 2px solid var(--paper);
  border-radius: 50%;
  box-shadow: 0 0 0 1px var(--line);
}
.toc-photo > .image-status { display: none; }
.toc-initial { color: var(--rust-ink); font: 16px/26px var(--title); text-align: center; }
.toc-row > p { padding: 1px 7px; font-size: 16px; line-height: 23px; ${label} }
.toc-dots { border-bottom: 2px dotted var(--muted); opacity: 0.6; }
.toc-number { color: var(--muted); font: 12px/16px var(--title); text-align: right; }

.overview-title {
  margin-bottom: 8px;
  padding: 2px 0 10px;
  border-bottom: 1px solid var(--ink);
  font: ${choose(24, 28)}px/34px var(--title);
}
.book-totals { display: grid; grid-template-columns: repeat(2, minmax(0, 1fr)); margin: 5px 0 13px; }
.book-totals > div { padding: 9px 0 10px; }
.book-totals > div:nth-child(even) { padding-left: 14px; border-left: 1px solid var(--line); }
.has-activity > div:nth-child(-n + 2) { border-bottom: 1px solid var(--line); }
.book-totals dt { font: 40px/44px var(--title); }
.stat-unit { margin-left: 5px; color: var(--muted); font: 11px/18px var(--body); }
.book-totals dd { margin-top: 3px; color: var(--muted); font-size: 12px; line-height: 19px; overflow-wrap: break-word; }
.overview-note {
  padding-left: 9px;
  border-left: 2px solid var(--rust);
  color: var(--muted);
  font-size: 11px;
  line-height: 18px;
  white-space: pre-line;
}

.cover { padding: ${choose('24px 18px 20px 22px', '28px 24px 23px 27px')}; }
.cover::before { content: ''; position: absolute; top: 0; bottom: 0; left: 0; width: 18px; background: var(--rust); box-shadow: inset -5px 0 6px -5px var(--shade); }
.cover::after {
  content: '';
  position: absolute;
  top: 12px;
  right: 11px;
  bottom: 12px;
  left: 12px;
  border: 1.3px solid var(--ink);
  border-radius: 22px 12px 20px 10px;
  pointer-events: none;
}
.cover > .page-body { height: ${height - Number(choose(44, 51))}px; overflow: visible; }
.cover-title {
  position: relative;
  z-index: 3;
  display: inline-block;
  max-width: 100%;
  padding: 6px 12px;
  font: ${choose(30, 37)}px/1.15 var(--title);
  letter-spacing: 3px;
  overflow-wrap: break-word;
  transform: rotate(-2deg);
  ${label}
}
.cover-title::before {
  content: '';
  position: absolute;
  top: -7px;
  left: 38%;
  width: 43px;
  height: 11px;
  border: 1px solid var(--line);
  background: var(--wash);
  opacity: 0.88;
  transform: rotate(4deg);
}
.cover-title > span { display: table; }
.cover-title > span + span { background: linear-gradient(transparent calc(100% - 9px), var(--wash) 0); }
.cover-collage { position: absolute; top: 35%; right: 0; left: 0; height: 40%; }
.cover-photo {
  position: absolute;
  top: 0;
  left: 13px;
  width: 62%;
  height: auto;
  margin: 0;
  border: 5px solid var(--paper);
  border-radius: 50%;
  box-shadow: 0 0 0 1px var(--line), 3px 5px 12px var(--shade);
  transform: rotate(-9deg);
}
.cover-photo::before { content: ''; display: block; padding-top: 100%; }
.cover-photo > img { position: absolute; top: 0; left: 0; }
.cover-photo + .cover-photo { top: 31%; right: 13px; left: auto; z-index: 1; width: 53%; transform: rotate(8deg); }
.cover-seal {
  position: absolute;
  top: 19%;
  right: 6px;
  z-index: 2;
  display: flex;
  flex-direction: column;
  align-items: center;
  justify-content: center;
  width: ${choose(45, 55)}px;
  height: ${choose(45, 55)}px;
  border: 2px solid var(--paper);
  border-radius: 50%;
  background: var(--seal);
  color: var(--paper);
  font-size: 11px;
  line-height: 15px;
  transform: rotate(9deg);
}
/* An empty plate. */
.no-images::before {
  content: '';
  position: absolute;
  left: 19%;
  width: 62%;
  padding-top: 62%;
  border: 1px solid var(--line);
  border-radius: 50%;
  background: radial-gradient(closest-side, var(--soft) 66%, var(--line) 67%, var(--paper) 69%);
  box-shadow: 3px 5px 12px var(--shade);
}
.no-images > .cover-seal { top: 15%; right: 4px; }
.cover-seal > strong { font: ${choose(19, 23)}px/26px var(--title); }
.cover-seal > .many { font-size: 17px; }
.cover-open {
  position: absolute;
  right: 0;
  bottom: 21px;
  z-index: 3;
  min-height: 44px;
  padding: 10px 0 0 10px;
  font-size: 11px;
  line-height: 19px;
}

/* The back of a sheet that is being turned: empty, with a light on it that tells it from the page below where paper is dark. */
.paper.vorla__copy { background: linear-gradient(100deg, #ffffff3d, #ffffff1f) var(--soft); }
.paper.vorla__copy::before, .paper.vorla__copy::after { display: none; }

.end > .page-body { display: flex; align-items: center; justify-content: center; }
.end-title { padding: 8px 20px; font: 28px/34px var(--title); ${label} }
`
}

/**
 * Names are written as they are, so the keys of the palette must bring their own two dashes: the
 * rules ask for var(--ink), and a key "ink" would set nothing they read. A colour that is used in
 * a rule but has no key here makes that declaration fall back to the inherited or initial value,
 * without an error. The variables for the fonts follow in the same block and would win over a key
 * of the same name.
 */
const declarations = (colors: BookColors): string =>
  Object.entries(colors)
    .map(([name, color]) => `${name}: ${color};`)
    .join('\n  ')

/** Letters that the font lacks are the system's. */
const familyName = ({ family, uri }: RecipeBookFont): string => (uri ? `"${family}", ${SYSTEM_FONT}` : family)

/** A text waits for its font unseen: in other letters, lines would end elsewhere. */
function fontFaces({ title, body }: RecipeBookFontSet): string {
  // Fonts without an address are the system's and need no face. Keyed by family, a font that
  // serves both title and body is declared once, and with system fonts alone the result is an
  // empty string. The two kinds also differ in familyName: a loaded family is quoted and followed
  // by the system's, while a system one stays bare, since a keyword such as system-ui would be
  // taken for the name of an ordinary font if it stood in quotes.
  const fromFiles = new Map([title, body].flatMap(font => (font.uri ? [[font.family, font]] : [])))
  // The family must read here just as familyName writes it, or the rules wouldn't find the face.
  // Its address has to be of a kind that the font-src of the page allows, which is data: or, when
  // a font has such an address, file: as well. Only weight 400 is declared, and the body turns
  // font synthesis off, so bolder text would show in the same strokes and not in a thickened copy.
  return [...fromFiles.values()]
    .map(
      ({ family, uri, format }) =>
        `@font-face { font-family: "${family}"; src: url("${uri}") format("${format}"); font-weight: 400; font-style: normal; font-display: block; }`,
    )
    .join('\n')
}
