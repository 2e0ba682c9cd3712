import { inMarkup, type PlayedSite, page, redirect } from './answers'
import { BRAISED_PORK, describeDish, MAPO_TOFU } from './dishes'

export const youtube: PlayedSite = ({ hostname, pathname, searchParams }) => {
  if (hostname === 'youtu.be') return redirect(`https://www.youtube.com/watch?v=${pathname.slice(1)}`)
  if (pathname !== '/watch' || searchParams.get('v') !== 'mapo_tofu_1') return undefined
  return page(
    `<title>${MAPO_TOFU.name} - YouTube</title>
<meta property="og:type" content="video.other">
<meta property="og:title" content="${MAPO_TOFU.name}">
<meta property="og:description" content="${inMarkup(describeDish(MAPO_TOFU))}">
<meta property="og:image" content="https://www.youtube.com/vi/mapo_tofu_1/hqdefault.jpg">`,
    `<div id="title">${MAPO_TOFU.name}</div>`,
  )
}

/** A page of somebody's own, of which no rule knows the shape. */
export const ordinarySite: PlayedSite = ({ pathname }) => {
  const { name, about, ingredients, steps } = BRAISED_PORK
  if (pathname === '/empty') return page('<title>Nothing</title>', '<p>加载中</p>')
  if (pathname !== '/recipes/pork') return undefined
  return page(
    `<title>${name} | 奶奶的厨房</title>
<meta property="og:image" content="https://www.example.org/pictures/pork.jpg">`,
    `<nav>首页 菜谱 关于我</nav>
<article>
<h1>${name}</h1>
<img src="https://www.example.org/pictures/pork.jpg" alt="">
<p>${about}</p>
<h2>食材</h2>
<ul>${ingredients.map(([food, amount]) => `<li>${food} ${amount}</li>`).join('')}</ul>
<h2>做法</h2>
<ol>${steps.map(step => `<li>${step}</li>`).join('')}</ol>
</article>`,
  )
}
