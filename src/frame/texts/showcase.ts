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

  // Above a page's title
  'showcase.eyebrow.import': { zh: '从收藏到菜谱库', en: 'FROM SAVED TO SORTED', hant: '從收藏到食譜庫' },
  'showcase.eyebrow.plan': { zh: '从排餐到买菜', en: 'PLAN ONCE, SHOP SMARTER', hant: '從排餐到買菜' },
  'showcase.eyebrow.record': { zh: '留下每一次下厨', en: 'YOUR COOKING STORY', hant: '留下每一次下廚' },
  'showcase.eyebrow.share': { zh: '分享你的好味道', en: 'MADE TO BE SHARED' },

  // Within the pictures
  'showcase.picture.savedPost': { zh: '刚刚收藏', en: 'SAVED POST', hant: '剛剛收藏' },
  'showcase.picture.post': {
    zh: '一周低脂晚餐 · 3 道',
    en: '3 easy weekday dinners',
    hant: '一週低脂晚餐 · 3 道',
  },
  'showcase.picture.chicken': { zh: '照烧鸡腿', en: 'Teriyaki chicken', hant: '照燒雞腿' },
  'showcase.picture.shrimp': { zh: '番茄虾仁', en: 'Tomato shrimp', hant: '番茄蝦仁' },
  'showcase.picture.beefAndGreens': { zh: '牛肉时蔬', en: 'Beef & greens', hant: '牛肉時蔬' },
  'showcase.picture.saved': { zh: '3 道菜谱已入库', en: '3 recipes saved', hant: '已收好 3 道食譜' },
  'showcase.picture.thisWeek': { zh: '本周计划', en: 'THIS WEEK' },
  'showcase.picture.dinners': { zh: '晚餐安排好了', en: 'Dinner is sorted' },
  'showcase.picture.days': { zh: '一二三四五', en: 'MTWTF' },
  'showcase.picture.shoppingList': { zh: '购物清单', en: 'Shopping list', hant: '購物清單' },
  'showcase.picture.merged': {
    zh: '8 种食材 · 已自动合并',
    en: '8 items · duplicates merged',
    hant: '8 種食材 · 已自動合併',
  },
  'showcase.picture.tomato': { zh: '番茄', en: 'Tomato' },
  'showcase.picture.beef': { zh: '牛肉', en: 'Beef' },
  'showcase.picture.greens': { zh: '青菜', en: 'Greens' },
  'showcase.picture.month': { zh: '七月下厨记录', en: 'JULY MOMENTS', hant: '七月下廚記錄' },
  'showcase.picture.monthStory': {
    zh: '你的餐桌，有迹可循',
    en: 'Your table has a story',
    hant: '你的餐桌，有跡可循',
  },
  'showcase.picture.meals': { zh: '顿饭', en: 'meals', hant: '頓飯' },
  'showcase.picture.today': { zh: '今天 · 晚餐', en: 'TODAY · DINNER' },
  'showcase.picture.stew': { zh: '番茄炖牛腩', en: 'Tomato beef stew', hant: '番茄燉牛肉' },
  'showcase.picture.myRecipe': { zh: '我的菜谱', en: 'My recipe', hant: '我的食譜' },
  'showcase.picture.stewPraise': {
    zh: '浓郁暖胃，适合和喜欢的人分享',
    en: 'Rich, warm and made for sharing',
    hant: '濃郁暖胃，適合和喜歡的人分享',
  },
  'showcase.picture.cardReady': { zh: '卡片已生成', en: 'Ready to share', hant: '卡片做好了' },
} satisfies Texts
