import type { Texts } from './text'

export const showcaseTexts = {
  'showcase.skip': { zh: '跳过介绍', en: 'Skip intro' },
  'showcase.tryNow': { zh: '开始整理', en: 'Start collecting' },
  'showcase.next': { zh: '下一步', en: 'Next' },
  'showcase.core.aiImportBatch.title': { zh: '把收藏，变成菜谱库', en: 'Turn saves into recipes' },
  'showcase.core.aiImportBatch.desc': {
    zh: '发来链接、截图或一整篇合集，AI 会自动拆成清晰菜谱。一次导入 1 道，也能批量收好一周菜单。',
    en: 'Send a link, screenshot, or full collection. AI turns it into clean recipes—one at a time or a whole week at once.',
  },
  'showcase.core.mealPlanShopping.title': { zh: '排好一周，买菜不漏', en: 'Plan once, shop with ease' },
  'showcase.core.mealPlanShopping.desc': {
    zh: '把想吃的放进周计划，食材会自动合并成购物清单。少想一遍，也少漏一样。',
    en: 'Add dishes to your week and ingredients merge into one shopping list. Less planning, nothing forgotten.',
  },
  'showcase.core.recordMeal.title': { zh: '吃过的每一顿，都算数', en: 'Every meal becomes a memory' },
  'showcase.core.recordMeal.desc': {
    zh: '记下做过什么、什么时候吃、味道如何。日子久了，就是只属于你的下厨轨迹。',
    en: 'Capture what you cooked, when you ate, and how it tasted. Over time, it becomes your personal cooking story.',
  },
  'showcase.core.shareCard.title': { zh: '好菜谱，值得好好分享', en: 'Good recipes deserve a good share' },
  'showcase.core.shareCard.desc': {
    zh: '食材、步骤和成品一键排成精美卡片。发给朋友的，不再只是一长串文字。',
    en: 'Turn ingredients, steps, and the finished dish into a polished card—not another wall of text.',
  },
  'showcase.new.recordLoop.title': {
    zh: '新增用餐记录，做饭流程完整闭环',
    en: 'Meal records complete the full loop',
  },
  'showcase.new.recordLoop.desc': {
    zh: '现在可以从创建食谱到记录吃完的全过程串起来，持续沉淀你的个人做饭档案。',
    en: 'From creating recipes to finishing meals, everything is now connected in one continuous workflow.',
  },
  'showcase.new.batchImport.title': {
    zh: '支持批量导入，合集内容一键入库',
    en: 'Batch import is now supported',
  },
  'showcase.new.batchImport.desc': {
    zh: '同一条内容里包含多道菜时，可一次识别全部并批量保存，不用反复逐条导入。',
    en: 'When one source includes multiple recipes, detect all of them and save in one go.',
  },
  'showcase.new.shareCard.title': { zh: '支持分享精美卡片', en: 'Polished card sharing' },
  'showcase.new.shareCard.desc': {
    zh: '食谱可直接生成分享卡片，内容结构清爽，截图或转发都更好看。',
    en: 'Generate clean visual cards for each recipe, ready for screenshots or direct sharing.',
  },
} satisfies Texts
