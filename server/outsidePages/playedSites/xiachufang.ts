import { inMarkup, type PlayedSite, page } from './answers'
import { type Dish, TOMATO_EGGS } from './dishes'

const picture = (name: string) =>
  `https://i2.chuimg.com/${name}_1080w_1080h.jpg?imageView2/2/w/660/interlace/1/q/75`

/** The recipe lies under the same path on the mobile, the alternate and the desktop host. */
export const xiachufang: PlayedSite = ({ pathname }) => {
  const id = /^\/recipe\/(\d+)\/?$/.exec(pathname)?.[1]
  return id === undefined ? undefined : recipePage(id, TOMATO_EGGS)
}

function recipePage(id: string, { name, about, ingredients, steps }: Dish): Response {
  const cover = picture(`c0ffee${id}`)
  return page(
    `<title>【${name}的做法步骤图，怎么做好吃】_下厨房</title>
<meta name="keywords" content="${name},${name}的做法,家常菜大全,怎么做下饭菜">
<meta name="description" content="${inMarkup(`${name}的做法步骤图，${about}`)}">
<meta property="og:image" content="${cover}">
<style>#recipe-cover-${id}{background-image:url(${cover})}</style>`,
    `<header>下厨房 搜索菜谱、食材</header>
<div class="recipe-cover" id="recipe-cover-${id}"><mip-img src="${cover}" width="660" height="440"></mip-img></div>
<h1 class="recipe-name">
  ${name}
</h1>
<section class="recipe-desc">${inMarkup(about)}</section>
<section id="ings">
<h2>用料</h2>
${ingredients
  .map(
    ([food, amount]) =>
      `<a class="ing-line" href="/search/?keyword=${encodeURIComponent(food)}"><span class="ing-name">${food}</span> <span class="ing-amount">${amount}</span></a>`,
  )
  .join('\n')}
</section>
<section>
<h2>${name}的做法</h2>
<div class="recipe-steps">
${steps
  .map(
    (step, place) => `<div class="step-item step">
<p class="step-index">步骤 ${place + 1}</p>
<mip-img src="${picture(`57e9${place + 1}${id}`)}" width="660" height="440"></mip-img>
<p class="step-text">${inMarkup(step)}</p>
</div>`,
  )
  .join('\n')}
</div>
</section>
<footer>打开App 上传作品</footer>`,
  )
}
