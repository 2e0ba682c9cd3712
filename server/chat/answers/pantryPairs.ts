import { normalizeIngredientName, storedName } from '../../../src/domain/foods'
import { inferRecipeIngredientCategory } from '../../../src/domain/ingredientCategories'

// What may stand for what in a dish, beyond being the same food: that is a cook's judgement, no name of a food.

/** "confirm": the same food or a general name for it; "prep": cut or cleaned first; "make": made from it first. */
type Relation = 'confirm' | 'prep' | 'make'

/** General names and what they stand for; offal and products of the animal are something else. */
const GENERAL_NAMES: [string, RegExp][] = [
  ['鸡肉', /^(?!.*(蛋|精|汁|粉|肝|胗|心|汤)).*鸡/],
  ['鸭肉', /^(?!.*(蛋|肝|胗|血|肠)).*鸭/],
  ['猪肉', /^(?!.*(肝|肚|腰|肠|血|油|蹄|鸡|牛|羊|鸭|鱼)).*(猪|五花|里脊|排骨|梅花肉|瘦肉|肉末|肉丝|肉馅)/],
  ['牛肉', /^(?!.*(奶|油|肚|百叶|蒡|肝|丸)).*牛/],
  ['羊肉', /^(?!.*(奶|肝|肚)).*羊/],
  ['鱼', /^(?!.*(露|丸|豆腐|籽|油|鱿|墨|章|鲍)).*鱼/],
  ['虾', /^(?!.*(酱|皮|米|油|片|滑)).*虾/],
  ['蘑菇', /[菇蘑]$/],
]

const MADE_FROM: Record<string, string> = {
  米饭: '大米',
  白粥: '大米',
  面团: '面粉',
  面条: '面粉',
  饺子皮: '面粉',
  馄饨皮: '面粉',
  土豆泥: '土豆',
  红豆沙: '红豆',
  豆沙: '红豆',
  面包糠: '面包',
  肉馅: '猪肉',
}

const PREPARED = /^(去皮|去骨|带皮|切碎的?|新鲜|熟)|(丝|片|丁|末|沫|块|段|泥|蓉|碎|粒|条)$/g
const PARTS_OF_EGG = /^(蛋液|蛋清|蛋白|蛋黄|鸡蛋液|鸡蛋清|鸡蛋黄)$/

// The app sends less. Each name is compared with each, and meanwhile the server does nothing else.
const MOST_OWNED = 1000
const MOST_REQUIRED = 100
const LONGEST_NAME = 100
const MOST_PAIRS = 1000

const readNames = (names: string[], most: number) =>
  names.filter(name => name.length <= LONGEST_NAME).slice(0, most)

/** Pairs what is at home with what recipes ask for, the surest relation first. */
export function pairPantryNames(request: string): string {
  const asked = JSON.parse(request) as { owned: string[]; required: string[] }
  const owned = readNames(asked.owned, MOST_OWNED)
  const required = readNames(asked.required, MOST_REQUIRED)
  const pairs = required.flatMap(wanted =>
    owned
      .flatMap(have => {
        // The tables above are in Simplified Chinese: 鸡腿肉 for "chicken thighs" and 雞腿肉.
        const relation = relate(have, wanted) ?? relate(storedName(have), storedName(wanted))
        return relation && have !== wanted ? [[have, wanted, relation]] : []
      })
      .sort(([, , a], [, , b]) => certainty(a) - certainty(b)),
  )
  return JSON.stringify(pairs.slice(0, MOST_PAIRS))
}

const certainty = (relation = '') => ['confirm', 'prep', 'make'].indexOf(relation)

function relate(owned: string, required: string): Relation | null {
  const have = normalizeIngredientName(owned)
  const wanted = normalizeIngredientName(required)
  if (have === wanted || areGeneralAndPart(have, wanted)) return 'confirm'
  const whole = normalizeIngredientName(wanted.replace(PREPARED, ''))
  if (whole === have || (have === '鸡蛋' && PARTS_OF_EGG.test(wanted))) return 'prep'
  if (MADE_FROM[wanted] === have) return 'make'
  return isVariety(owned, required) || isVariety(required, owned) ? 'confirm' : null
}

const areGeneralAndPart = (a: string, b: string) =>
  GENERAL_NAMES.some(([name, parts]) => (a === name && parts.test(b)) || (b === name && parts.test(a)))

/** 嫩豆腐 is a 豆腐, but 番茄酱 is no 番茄. */
const isVariety = (special: string, general: string) =>
  general.length > 1 &&
  special.endsWith(general) &&
  inferRecipeIngredientCategory({ name: special }) === inferRecipeIngredientCategory({ name: general })
