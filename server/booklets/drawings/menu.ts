import type { Dish } from './dish'
import { heaped, noodleDish, porridge, pureed, riceDish, type Serve, set, soup } from './serve'

/** By the name: the first that fits. */
const MENU: [words: RegExp, serve: Serve][] = [
  [/粥|燕麦糊/, porridge],
  [/蛋羹|蒸蛋|水蛋|炖蛋/, set('#f8d873')],
  [/泥$|糊$|蓉$/, pureed],
  [/饭$/, riceDish],
  [/面$|米线|米粉$|意面/, noodleDish],
  [/(?<!上)汤|羹|腌笃鲜/, soup],
]

export const serveAs = ({ name }: Dish): Serve => MENU.find(([words]) => words.test(name))?.[1] ?? heaped
