/*
 * Wording for opening and closing image previews of a recipe and of its single steps, looked up by
 * key.
 */
import type { Texts } from './text'

/**
 * The step text needs one value, the step's number: 2 gives "Preview step 2 image" and "预览第2步图片".
 * The slot sits mid-sentence in each language, so the number has to be passed in and can't be
 * appended by the caller. Keys keep their literal types through `satisfies`, so a misspelt key can
 * be caught when the code is compiled.
 */
export const recipeDetailTexts = {
  'recipeDetail.previewImage': { zh: '预览食谱图片', en: 'Preview recipe image', hant: '預覽食譜圖片' },
  'recipeDetail.previewStepImage': {
    zh: '预览第{0}步图片',
    en: 'Preview step {0} image',
    hant: '預覽第{0}步圖片',
  },
  'recipeDetail.closePreview': { zh: '关闭图片预览', en: 'Close image preview', hant: '關閉圖片預覽' },
  'recipeDetail.close': { zh: '关闭', en: 'Close', hant: '關閉' },
} satisfies Texts
