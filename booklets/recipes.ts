import { readdirSync, readFileSync } from 'node:fs'
import { parse } from 'yaml'

/** A curated recipe as its author writes it. What the app, its pages and pictures need is made of it. */
export interface BookletRecipe {
  id: string
  pack: string
  /** The group's id; in packs that the back end serves, its title. */
  group: string
  name: string
  category: string
  /** Season, group and age come before them by themselves. */
  tags: string[]
  difficulty: '简单' | '中等' | '进阶'
  /** From start to table. */
  minutes: number
  servings: number
  tools: string[]
  about: string
  /** What one batch makes, of cakes and drinks. */
  yield?: string
  /** A name, a space and an amount each. */
  ingredients: string[]
  /** The names of lines of which a good part stays behind, such as oil for deep frying. */
  notEaten?: string[]
  steps: string[]
  /** What its picture shows, where name and ingredients would mislead: "砂锅 豆腐块 白菜". */
  picture?: string
}

/** A booklet of curated recipes; in the app's data it is a pack. */
export interface Booklet {
  id: string
  /** Ships inside the app. */
  builtIn?: boolean
  title: string
  subtitle: string
  description: string
  /** Stands in the addresses of its pictures: another one has phones fetch them anew. */
  pictureRevision?: string
  /** Of a built-in one: their titles by id, in the order in which they are offered. */
  groups?: Record<string, string>
}

const file = (path: string): string => readFileSync(new URL(path, import.meta.url), 'utf8')

export const readBooklets = (): Booklet[] => parse(file('packs.yaml'))

/** All recipes of a booklet, group by group, as their files hold them. */
export function readBookletRecipes(pack: string): BookletRecipe[] {
  const names = readdirSync(new URL(pack, import.meta.url)).filter(name => name.endsWith('.yaml'))
  return names.flatMap(name => {
    const recipes: Omit<BookletRecipe, 'pack' | 'group'>[] = parse(file(`${pack}/${name}`))
    return recipes.map(recipe => ({ ...recipe, pack, group: name.slice(0, -'.yaml'.length) }))
  })
}
