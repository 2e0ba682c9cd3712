/*
 * Carries the wording of a PDF cookbook export from the offer to the finished files. The texts
 * follow the course of an export: choosing how to split the recipes, confirming, watching
 * progress, then saving files, resuming after an interruption or generating again. Other texts
 * explain why nothing can start, as with no recipes or an export already running, and why a
 * finished file can't be shared. Counts and names come from the caller through numbered slots,
 * whose meaning differs from text to text.
 */
import type { Texts } from './text'

/**
 * The 20 recipes to a volume are written into both mode texts, in each language, not passed in, so
 * a change of volume size must reach them too. By that wording 45 recipes make volumes of 20, 20
 * and 5, and a category is split from its 21st recipe on. Check slots before swapping keys:
 * `completedBody` takes recipes, categories and files, but `completedBodyDefault` takes recipes
 * and volumes, so `{1}` changes meaning. Likewise `categoryVolumeName` takes the category first
 * ("Soups · Volume 1/2"), while the short name starts with the volume number. No entry has `hant`,
 * which `Texts` allows to be absent.
 */
export const recipePdfTexts = {
  'recipePdf.title': { zh: 'PDF 食谱册', en: 'PDF Cookbook' },
  'recipePdf.featureAllRecipes': { zh: '收录全部 {0} 道食谱', en: 'Includes all {0} recipes' },
  'recipePdf.featureAllImages': { zh: '保留封面图与步骤图', en: 'Keeps cover and step photos' },
  'recipePdf.featureBackground': {
    zh: '后台生成，完成后通知',
    en: 'Runs in the background and notifies you',
  },
  'recipePdf.modeTitle': { zh: '生成方式', en: 'Generation method' },
  'recipePdf.modeDefaultTitle': { zh: '默认生成', en: 'Default' },
  'recipePdf.modeDefaultBody': {
    zh: '按食谱顺序整理，每 20 道生成一册。',
    en: 'Keep recipe order and create one volume for every 20 recipes.',
  },
  'recipePdf.modeCategoryTitle': { zh: '按食谱类别生成', en: 'By recipe category' },
  'recipePdf.modeCategoryBody': {
    zh: '每个类别单独生成，单类超过 20 道时分册。',
    en: 'Create separate category PDFs, splitting a category only over 20 recipes.',
  },
  'recipePdf.modeRecommended': { zh: '推荐', en: 'Recommended' },
  'recipePdf.completeOptionTitle': { zh: '完整食谱册', en: 'Complete PDF Cookbook' },
  'recipePdf.completeOptionBody': {
    zh: '导出全部 {0} 道食谱，可选择整体分册或按类别生成。',
    en: 'Export all {0} recipes as regular volumes or separate category PDFs.',
  },
  'recipePdf.exportAllAction': { zh: '导出全部食谱', en: 'Export All Recipes' },
  'recipePdf.confirmBasicTitle': { zh: '生成 PDF 食谱册？', en: 'Create your PDF cookbook?' },
  'recipePdf.confirmBasicBody': {
    zh: '将按所选方式导出全部 {0} 道食谱，并保留封面图和步骤图。生成后可保存或分享。',
    en: 'All {0} recipes will be exported with the selected method, including cover and step photos.',
  },
  'recipePdf.startAction': { zh: '开始生成', en: 'Start' },
  'recipePdf.runningTitle': { zh: '正在生成食谱册', en: 'Creating your cookbook' },
  'recipePdf.progressTitle': { zh: '食谱册生成进度', en: 'Cookbook progress' },
  'recipePdf.fileProgress': { zh: '已完成 {0}/{1} 个 PDF', en: '{0}/{1} PDF files complete' },
  'recipePdf.recipeCount': { zh: '共 {0} 道食谱', en: '{0} recipes total' },
  'recipePdf.backgroundHint': {
    zh: '可以离开此页面，生成会在后台继续，完成后通知你。',
    en: 'You can leave this page. Export continues in the background and notifies you when ready.',
  },
  'recipePdf.cancelAction': { zh: '停止生成', en: 'Stop Export' },
  'recipePdf.pausedLabel': { zh: '已暂停', en: 'Paused' },
  'recipePdf.completedTitle': { zh: '食谱册已生成', en: 'Your cookbook is ready' },
  'recipePdf.completedBody': {
    zh: '{0} 道食谱 · {1} 个类别 · {2} 个 PDF',
    en: '{0} recipes · {1} categories · {2} PDF files',
  },
  'recipePdf.completedBodyDefault': { zh: '{0} 道食谱 · {1} 册 PDF', en: '{0} recipes · {1} PDF volumes' },
  'recipePdf.filesTitle': { zh: 'PDF 文件', en: 'PDF Files' },
  'recipePdf.volumeName': { zh: '第 {0} 册', en: 'Volume {0}' },
  'recipePdf.categoryVolumeName': { zh: '{0} · 第 {1}/{2} 册', en: '{0} · Volume {1}/{2}' },
  'recipePdf.categoryVolumeShortName': { zh: '第 {0}/{1} 册', en: 'Volume {0}/{1}' },
  'recipePdf.volumeCount': { zh: '{0} 册', en: '{0} volumes' },
  'recipePdf.uncategorized': { zh: '未分类', en: 'Uncategorized' },
  'recipePdf.fileMeta': { zh: '{0} 道食谱 · {1} 页', en: '{0} recipes · {1} pages' },
  'recipePdf.shareAction': { zh: '保存', en: 'Save' },
  'recipePdf.generateAgain': { zh: '重新生成', en: 'Generate Again' },
  'recipePdf.failedTitle': { zh: '生成暂时中断', en: 'Export interrupted' },
  'recipePdf.resumeAction': { zh: '继续生成', en: 'Resume Export' },
  'recipePdf.emptyTitle': { zh: '还没有可以导出的食谱', en: 'No recipes to export' },
  'recipePdf.emptyBody': {
    zh: '先添加一道食谱，再回来生成你的 PDF 食谱册。',
    en: 'Add a recipe first, then return to create your PDF cookbook.',
  },
  'recipePdf.alreadyRunning': {
    zh: '已有一个食谱册正在生成，请等待当前任务完成。',
    en: 'A cookbook export is already running. Wait for it to finish.',
  },
  'recipePdf.startFailed': {
    zh: '无法开始生成，请稍后重试。',
    en: 'Could not start the export. Please try again.',
  },
  'recipePdf.shareUnavailable': {
    zh: '当前环境无法使用系统分享。',
    en: 'System sharing is not available in this environment.',
  },
  'recipePdf.shareFailed': {
    zh: '无法打开保存或分享面板，请稍后重试。',
    en: 'Could not open the save or share panel. Please try again.',
  },
  'recipePdf.fileMissingTitle': { zh: '导出文件已失效', en: 'Export file expired' },
  'recipePdf.fileMissingBody': {
    zh: '这份 PDF 文件已被系统清理，请重新生成后再保存。',
    en: 'This PDF file was removed by the system. Generate it again before saving.',
  },
} satisfies Texts
