import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { BEFORE_SOURCE_TEXT } from '../../../../src/import/extraction/prompts'
import { parseRecipesFromAIResponse } from '../../../../src/import/extraction/replies'
import { writeRecipes } from './writeRecipes'

// Texts as people paste them. Below each stands what they expect of it: the name, servings (1 where none are said) and
// duration; the ingredients; and the steps, the long ones by how they begin and end.
const texts = readFileSync(`${import.meta.dirname}/pastedTexts.txt`, 'utf8')
  .split(/^==== /m)
  .slice(1)
  .map(block => {
    const [text = '', expected = ''] = block.split(/^---- /m)
    const [title = '', ingredients = '', steps = ''] = expected.trim().split('\n')
    return {
      title,
      ingredients,
      steps,
      source: text.split('\n')[0],
      text: text.slice(text.indexOf('\n')).trim(),
    }
  })

test.each(texts)('$title, from $source', ({ title, ingredients, steps, text }) => {
  const answer = writeRecipes(BEFORE_SOURCE_TEXT + text)
  if (title === 'nothing') {
    expect(() => parseRecipesFromAIResponse(answer, [])).toThrow('未识别到有效食谱')
    return
  }
  const [recipe, ...others] = parseRecipesFromAIResponse(answer, [])
  expect(others).toEqual([])
  expect(`${recipe?.name} | ${recipe?.servings} | ${recipe?.duration ?? '-'}`).toBe(title)
  expect(recipe?.ingredients.join(' | ')).toBe(ingredients)
  const shortened = steps.split(' | ').map(step => step.split('…'))
  const found = recipe?.steps.map((step, place) => {
    const [start = '', end = ''] = shortened[place] ?? []
    return end && step.startsWith(start) && step.endsWith(end) ? `${start}…${end}` : step
  })
  expect(found?.join(' | ')).toBe(steps)
})
