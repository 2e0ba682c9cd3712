import { expect, it } from 'vitest'
import { buildTrackedScreenRoute } from './trackedRoute'

it.each([
  ['/RecipeDetail', ['(modals)', 'RecipeDetail'], '/(modals)/RecipeDetail'],
  ['/recipe-share/s3cret', ['recipe-share', '[token]'], '/recipe-share/[token]'],
  ['/pantry', ['/(tabs)/ ', undefined, '//', 'pantry'], '/(tabs)/pantry'],
  [' /plan ', ['', '/'], '/plan'],
  [undefined, [], ''],
])('the address %s at %j counts as "%s"', (pathname, segments, route) => {
  expect(buildTrackedScreenRoute(pathname, segments)).toBe(route)
})
