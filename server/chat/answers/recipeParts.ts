import { listsIngredients } from './ingredientItems'

type Part = 'introduction' | 'ingredients' | 'steps' | 'rest'

/** The lines of a recipe, by what they tell. */
export type RecipeParts = Record<Part, string[]>

/** The words that head a part: 用料, 【做法】, Ingredients: … */
const HEADINGS: [Part, string][] = [
  [
    'ingredients',
    '(?:食材|材料|用料|主料|[辅輔]料|配料|[调調]味?料|佐料|原料)(?:清[单單]|[准準][备備])?|Ingredients|INGREDIENTS',
  ],
  [
    'steps',
    '(?:制作|製作|烹[饪飪]|[详詳][细細]|\\p{Script=Han}{1,12}的)?(?:做法|作法|步[骤驟]|方法|[过過]程)|(?:Instruction|Direction|Step)s|INSTRUCTIONS|DIRECTIONS|STEPS|Method|METHOD|Preparation',
  ],
  [
    'rest',
    '小?[贴貼]士|小[窍竅][门門]|[备備][注註]|注意事[项項]|[评評][论論]|打开App|Tips|Notes|Comments|Nutrition',
  ],
]
const HEADING_LINES = HEADINGS.map(([part, words]) => [part, new RegExp(`^(?:${words})$`, 'u')] as const)
/** As whole words: alone, before a colon, in brackets, or in the midst of a page that has lost its line breaks. */
const ANY_HEADING = new RegExp(
  `(?<![\\p{L}\\p{N}、])(?:${HEADINGS.map(([, words]) => words).join('|')})(?=\\s*(?:[:：】\\]）)*#]|$)|\\s+[^a-z\\s])`,
  'gmu',
)

/** Says the name of a dish, and so that another recipe begins. */
export const NAME_LABEL = /^(?:菜名|[标標][题題]|名[称稱]|title|recipe)\s*[:：]\s*/i
/** Reads like an ingredient with its amount. */
const SERVINGS = /^(?:serves|servings|makes|yields?|[份分]量|份[数數])(?!\p{L})/iu
const HASHTAGS = /#[^#\n]{1,50}\[话题\]#|(?:#[^#\s]{1,50} +){1,30}#[^#\s]{1,50}/g
const LONGEST_LINE = 2000
/** Of an ingredient without an amount, such as 葱 between others. */
const LONGEST_NAME = 3

const STEP_MARK =
  '(?:第?(?:\\d{1,2}|[一二三四五六七八九十]{1,2})步?[.、)）:：](?!\\d)|Step \\d{1,2}[.:)]?|[①-⑳]|\\d\\uFE0F?\\u20E3)'
const STARTS_AS_STEP = new RegExp(`^${STEP_MARK}\\s*`, 'i')
const BEFORE_STEP = new RegExp(
  `(?<=[\\s。！；.!;])(?=${STEP_MARK})|(?<!\\d)(?=[①-⑳]|\\d\\uFE0F?\\u20E3)`,
  'i',
)
const BEFORE_SENTENCE = /(?<=[。！；!])\s*(?=[^\s。！；!）)])|(?<=[a-z)]\.)\s+(?=[A-Z])/

/** Sorts the lines of a text by its headings or, where it has none, by how they read. */
export function sortLines(text: string): RecipeParts[] {
  const recipes: RecipeParts[] = []
  let recipe = beginRecipe(recipes)
  let part: Part = 'introduction'
  let isHeaded = false
  for (const line of splitLines(text)) {
    // 红烧肉的做法 heads the steps only behind the ingredients; before them it is a title.
    const isTitle = recipe.ingredients.length === 0 && line.includes('的')
    const heading = isTitle ? undefined : HEADING_LINES.find(([, words]) => words.test(line))?.[0]
    if (heading === 'ingredients' && recipe.steps.length > 0) {
      // The line before was no step but the name of the next dish.
      const name = recipe[part].splice(isSentence(recipe[part].at(-1)) ? Infinity : -1)
      recipe = beginRecipe(recipes, name)
    }
    if (NAME_LABEL.test(line) && recipe.steps.length > 0) {
      recipe = beginRecipe(recipes)
      part = 'introduction'
    }
    if (heading) isHeaded = true
    part = heading ?? continuePart(part, line, isHeaded, recipe)
    if (!heading) recipe[part].push(line)
  }
  return recipes
}

function beginRecipe(recipes: RecipeParts[], introduction: string[] = []): RecipeParts {
  const recipe = { introduction, ingredients: [], steps: [], rest: [] }
  recipes.push(recipe)
  return recipe
}

const splitLines = (text: string) =>
  text
    .replace(HASHTAGS, '')
    .replace(ANY_HEADING, '\n$&\n')
    .split('\n')
    .map(line => line.slice(0, LONGEST_LINE).replace(/^[\s:：】\])）*#]+|[\s【[(（*#]+$/g, ''))
    .filter(line => /\p{L}/u.test(line))

/** What a line without a heading of its own belongs to. */
function continuePart(part: Part, line: string, isHeaded: boolean, { introduction }: RecipeParts): Part {
  if (part === 'steps' || part === 'rest' || introduction.length === 0 || SERVINGS.test(line)) return part
  if (listsIngredients(line)) return 'ingredients'
  if (STARTS_AS_STEP.test(line)) return 'steps'
  if (part === 'introduction') return part
  return isSentence(line) || (!isHeaded && line.length > LONGEST_NAME) ? 'steps' : part
}

function isSentence(line = ''): boolean {
  return (
    /[。！.!]$/.test(line) || (/[，；]/.test(line) && line.split(/[，；、]/).some(words => words.length > 6))
  )
}

/** One text a step, without its number. What has neither numbers nor line breaks is cut at its sentences. */
export function splitSteps(lines: string[]): string[] {
  const steps = lines
    .flatMap(line => line.split(BEFORE_STEP))
    .map((step, place) =>
      step
        .replace(STARTS_AS_STEP, '')
        .replace(new RegExp(`^${place + 1}\\s+`), '')
        .trim(),
    )
    .filter(Boolean)
  return steps.length === 1 ? steps.flatMap(step => step.split(BEFORE_SENTENCE)) : steps
}
