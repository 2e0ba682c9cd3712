import { CONNECTION_FAILURE } from '../domain/connectionFailure'
import { Failure } from '../domain/failure'
import { XIAOHONGSHU_SITE_DOMAIN } from '../domain/platformHosts'
import { extractFirstUrl, removeHttpUrls } from '../domain/webAddresses'
import type { ExtractedRecipe } from './extraction/extractedRecipe'
import { LONGEST_TEXT } from './extraction/textLimits'
import {
  beginLinkImport,
  finishLinkImport,
  type LinkImport,
  type LinkImportOptions,
  readTaskRecipes,
  runRecipeTask,
  withCover,
} from './linkImport'
import { type FetchedPage, fetchRawHtml } from './pages/pageFetching'
import {
  isBilibiliUrl,
  isDirectVideoUrl,
  isDouyinUrl,
  isXiachufangUrl,
  isXiaohongshuShortUrl,
  isXiaohongshuUrl,
  normalizeSupportedPlatformUrl,
} from './pages/platformLinks'
import { isRefusalPage } from './pages/refusalPages'
import { maySucceedOtherwise, readNote, readPage, readSharedText } from './readPage'
import { getImportV2Capabilities, type ImportV2Capabilities } from './server/capabilities'
import { resolveBilibiliArtifact } from './sites/bilibiliArtifact'
import { fetchBilibiliCoverForPageUrl } from './sites/bilibiliCover'
import { fetchXiachufangPage } from './sites/xiachufangFetching'
import {
  buildDeterministicXiachufangRecipe,
  mergeExtractedRecipeWithXiachufangSteps,
  parseXiachufangRecipeHtml,
} from './sites/xiachufangRecipe'
import {
  extractNoteId,
  extractXiaohongshuSubtitleUrl,
  extractXiaohongshuVideoUrl,
  xiaohongshuHtmlScore,
} from './sites/xiaohongshuNote'

/** A page that says so much of a recipe needs no model. */
const SURE_ENOUGH = 0.55
const SHORTEST_NOTE_PAGE = 100
const SHORTEST_SPEECH = 20

/** Makes recipes of what the first link in a text leads to. Fails with a text for people. */
export async function importRecipeFromUrl(
  link: string,
  options: LinkImportOptions = {},
): Promise<ExtractedRecipe[]> {
  const address = extractFirstUrl(link)
  if (!address) {
    throw new Failure(
      'importFailures.linkInvalid',
      '未能从输入中提取有效链接，请粘贴包含链接的文本或直接输入链接',
    )
  }
  const sourceBlock = buildSourceTextBlock(options.sourceText ?? link, address)
  const job = beginLinkImport(normalizeSupportedPlatformUrl(address), sourceBlock, options)
  return finishLinkImport(job, await followRoad(job))
}

/** What somebody shared along with a link, for the model: of some videos it is the only text. */
function buildSourceTextBlock(sourceText: string, url: string): string {
  const shared = sourceText.trim().slice(0, LONGEST_TEXT)
  const text = removeHttpUrls(shared).trim() || shared
  return text && text !== url ? `【用户粘贴的原始分享文案】\n${text}` : ''
}

async function followRoad(job: LinkImport): Promise<ExtractedRecipe[]> {
  const { url, report } = job
  const capabilities = isXiachufangUrl(url) ? await getImportV2Capabilities() : undefined
  if (isDirectVideoUrl(url)) return importRecipeFromVideo(job)

  report('正在抓取页面…', 10)
  let page: FetchedPage
  try {
    page = await fetchPage(url, capabilities)
  } catch (error) {
    const recipes = await readWithoutPage(job, error)
    if (!recipes) throw error
    return recipes
  }
  try {
    return await readOpenedPage(job, page, capabilities)
  } catch (error) {
    // The link isn't at fault: the site has shown nothing of it.
    const isRefused = isRefusalPage(page.html) && maySucceedOtherwise(error)
    throw isRefused ? new Failure('importFailures.siteRefuses', '页面暂时触发访问验证，请稍后重试') : error
  }
}

/** The back end may be let in where the phone isn't, and some people share a whole recipe with its link. */
async function readWithoutPage(job: LinkImport, failure: unknown): Promise<ExtractedRecipe[] | null> {
  if (isXiaohongshuShortUrl(job.url)) {
    job.report('正在解析小红书短链…', 30)
    const recipes = await readNote(job)
    if (recipes) return recipes
  }
  // Soon the page may be there.
  const isPassing = failure instanceof Error && CONNECTION_FAILURE.test(failure.message)
  return isPassing ? null : readSharedText(job)
}

/** The order counts: each road is surer, or cheaper, than those after it. */
async function readOpenedPage(
  job: LinkImport,
  opened: FetchedPage,
  capabilities: ImportV2Capabilities | undefined,
): Promise<ExtractedRecipe[]> {
  const { url, options, report } = job
  const page = isXiaohongshuUrl(url) ? await findFullNote(job, opened) : opened
  if (isBilibiliUrl(url) || isBilibiliUrl(page.finalUrl)) return readBilibiliVideo(job, page)

  if (capabilities?.xiachufangDeterministicEnabled && !options.includeCalories) {
    report('正在读取下厨房结构化菜谱…', 45)
    const parsed = parseXiachufangRecipeHtml(page.html, page.finalUrl)
    if (parsed && parsed.confidence >= SURE_ENOUGH) {
      return [buildDeterministicXiachufangRecipe(parsed, options.recipeCategories)]
    }
    report('页面结构不完整，正在使用兼容识别…', 55)
  }
  const recipes = await readPage(job, page)
  // Of several recipes nobody knows which one the page's steps belong to.
  return isXiachufangUrl(url) && recipes.length === 1
    ? recipes.map(recipe => mergeExtractedRecipeWithXiachufangSteps(recipe, page.html))
    : recipes
}

function fetchPage(url: string, capabilities: ImportV2Capabilities | undefined): Promise<FetchedPage> {
  if (!capabilities) return fetchRawHtml(url, { useDesktopUA: isXiaohongshuUrl(url) || isDouyinUrl(url) })
  return fetchXiachufangPage(url, {
    requestRateLimitPerMinute: capabilities.userRatePerMinute,
    requestRateLimitPerHour: capabilities.xiachufangRatePerHour,
  })
}

/** Shared links lead to a page that shows little of the note; the note has one of its own. */
async function findFullNote({ report }: LinkImport, page: FetchedPage): Promise<FetchedPage> {
  const { html, finalUrl } = page
  const id = extractNoteId(html, finalUrl)
  const isSharePage = isXiaohongshuShortUrl(finalUrl) || /\/discovery\/item\//i.test(finalUrl)
  const hasVideo = extractXiaohongshuVideoUrl(html) || extractXiaohongshuSubtitleUrl(html)
  if (!id || (!isSharePage && hasVideo)) return page
  report('正在获取完整页面…', 15)
  const notePage = await fetchRawHtml(`https://www.${XIAOHONGSHU_SITE_DOMAIN}/explore/${id}`, {
    useDesktopUA: true,
  })
  const isFuller =
    notePage.html.length >= SHORTEST_NOTE_PAGE &&
    xiaohongshuHtmlScore(notePage.html) > xiaohongshuHtmlScore(html)
  return isFuller ? notePage : page
}

async function readBilibiliVideo(
  job: LinkImport,
  { html, finalUrl }: FetchedPage,
): Promise<ExtractedRecipe[]> {
  job.report('正在获取 Bilibili 字幕与视频地址…', 35)
  const artifact = await resolveBilibiliArtifact(finalUrl, html, { signal: job.options.signal })
  const task = await runRecipeTask(job, finalUrl, {
    mode: 'bilibili',
    ...artifact,
    fallbackCoverUrl: artifact.coverUrl,
  })
  if (!task.combined.trim()) {
    throw new Failure('backEnd.videoWithoutText', 'Bilibili 客户端产物未识别到有效内容')
  }
  return withCover(readTaskRecipes(job, task), task.coverUrl || artifact.coverUrl)
}

async function importRecipeFromVideo(job: LinkImport): Promise<ExtractedRecipe[]> {
  const { url, options, report } = job
  const { videoUrl, coverUrl, signal } = options
  report('正在获取视频字幕…', 30)
  const task = await runRecipeTask(job, url, { mode: 'direct', videoUrl, coverUrl })
  if (task.combined.trim().length < SHORTEST_SPEECH) {
    throw new Failure('backEnd.videoWithoutText', '无法获取视频文案，请检查链接是否有效')
  }
  const recipes = readTaskRecipes(job, task)
  const isCovered = !isBilibiliUrl(url) || recipes.every(({ image }) => image)
  return isCovered
    ? recipes
    : withCover(recipes, (await fetchBilibiliCoverForPageUrl(url, signal)) ?? undefined)
}
