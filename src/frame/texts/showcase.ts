import type { Texts } from './text'

export const showcaseTexts = {
  'showcase.skip': { zh: '跳过介绍', en: 'Skip intro', hant: '跳過介紹' },
  'showcase.tryNow': { zh: '开始整理', en: 'Start collecting', hant: '開始整理' },
  'showcase.next': { zh: '下一步', en: 'Next' },
  'showcase.core.aiImportBatch.title': {
    zh: '把收藏，变成菜谱库',
    en: 'Turn saves into recipes',
    hant: '把收藏，變成食譜庫',
  },
  'showcase.core.aiImportBatch.desc': {
    zh: '发来链接、截图或一整篇合集，AI 会自动拆成清晰菜谱。一次导入 1 道，也能批量收好一周菜单。',
    en: 'Send a link, screenshot, or full collection. AI turns it into clean recipes—one at a time or a whole week at once.',
    hant: '傳來連結、截圖或一整篇合集，AI 會自動拆成清楚的食譜。一次匯入 1 道，也能批次收好一週的菜單。',
  },
  'showcase.core.mealPlanShopping.title': {
    zh: '排好一周，买菜不漏',
    en: 'Plan once, shop with ease',
    hant: '排好一週，買菜不漏',
  },
  'showcase.core.mealPlanShopping.desc': {
    zh: '把想吃的放进周计划，食材会自动合并成购物清单。少想一遍，也少漏一样。',
    en: 'Add dishes to your week and ingredients merge into one shopping list. Less planning, nothing forgotten.',
    hant: '把想吃的放進週計劃，食材會自動合併成購物清單。少想一遍，也少漏一樣。',
  },
  'showcase.core.recordMeal.title': {
    zh: '吃过的每一顿，都算数',
    en: 'Every meal becomes a memory',
    hant: '吃過的每一頓，都算數',
  },
  'showcase.core.recordMeal.desc': {
    zh: '记下做过什么、什么时候吃、味道如何。日子久了，就是只属于你的下厨轨迹。',
    en: 'Capture what you cooked, when you ate, and how it tasted. Over time, it becomes your personal cooking story.',
    hant: '記下做過什麼、什麼時候吃、味道如何。日子久了，就是只屬於你的下廚軌跡。',
  },
  'showcase.core.shareCard.title': {
    zh: '好菜谱，值得好好分享',
    en: 'Good recipes deserve a good share',
    hant: '好食譜，值得好好分享',
  },
  'showcase.core.shareCard.desc': {
    zh: '食材、步骤和成品一键排成精美卡片。发给朋友的，不再只是一长串文字。',
    en: 'Turn ingredients, steps, and the finished dish into a polished card—not another wall of text.',
    hant: '食材、步驟和成品一鍵排成精美卡片。傳給朋友的，不再只是一長串文字。',
  },
  'showcase.new.recordLoop.title': {
    zh: '新增用餐记录，做饭流程完整闭环',
    en: 'Meal records complete the full loop',
    hant: '新增用餐記錄，從下廚到用餐一次串起',
  },
  'showcase.new.recordLoop.desc': {
    zh: '现在可以从创建食谱到记录吃完的全过程串起来，持续沉淀你的个人做饭档案。',
    en: 'From creating recipes to finishing meals, everything is now connected in one continuous workflow.',
    hant: '從建立食譜到記錄吃完的全過程，現在都能串起來，慢慢累積你的個人下廚檔案。',
  },
  'showcase.new.batchImport.title': {
    zh: '支持批量导入，合集内容一键入库',
    en: 'Batch import is now supported',
    hant: '支援批次匯入，合集內容一鍵收進食譜庫',
  },
  'showcase.new.batchImport.desc': {
    zh: '同一条内容里包含多道菜时，可一次识别全部并批量保存，不用反复逐条导入。',
    en: 'When one source includes multiple recipes, detect all of them and save in one go.',
    hant: '同一則內容裡有多道菜時，可一次辨識全部並批次儲存，不用反覆逐一匯入。',
  },
  'showcase.new.shareCard.title': {
    zh: '支持分享精美卡片',
    en: 'Polished card sharing',
    hant: '支援分享精美卡片',
  },
  'showcase.new.shareCard.desc': {
    zh: '食谱可直接生成分享卡片，内容结构清爽，截图或转发都更好看。',
    en: 'Generate clean visual cards for each recipe, ready for screenshots or direct sharing.',
    hant: '食譜可直接做成分享卡片，版面清爽，截圖或轉傳都更好看。',
  },
} satisfies Texts
