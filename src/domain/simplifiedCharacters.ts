import { SIMPLIFIED, TRADITIONAL } from './simplifiedCharacterTable'

const simplifiedOf = new Map([...TRADITIONAL].map((character, index) => [character, SIMPLIFIED[index]]))

/** Writes 紅燒肉 as 红烧肉, to compare what people in Taipei and in Guangzhou write. The words stay. */
export function inSimplifiedCharacters(text: string): string {
  let simplified = ''
  for (const character of text) simplified += simplifiedOf.get(character) ?? character
  return simplified
}
