import type { Texts } from './text'

/** What stands on the cards of a shared day or week, and on their screen. */
export const planCardTexts = {
  'planCard.missing': {
    zh: '计划数据缺失，请返回重试。',
    en: 'Plan data is missing.',
    hant: '缺少計劃資料，請返回重試。',
  },
  'planCard.sharePlan': { zh: '分享计划', en: 'Share plan', hant: '分享計劃' },

  'planCard.dailyCover': { zh: '今日封面', en: 'Today Cover' },
  'planCard.mealBento': { zh: '三餐便当', en: 'Meal Bento', hant: '三餐便當' },
  'planCard.tableCollage': { zh: '餐桌拼贴', en: 'Table Collage', hant: '餐桌拼貼' },
  'planCard.warmMinimal': { zh: '经典', en: 'Classic', hant: '經典' },
  'planCard.sevenDayCalendar': { zh: '七日食历', en: 'Seven-day Menu', hant: '七日食曆' },
  'planCard.weeklyEdition': { zh: '本周刊物', en: 'Weekly Edition', hant: '本週刊物' },
  'planCard.fridgeMenu': { zh: '冰箱菜单', en: 'Fridge Menu', hant: '冰箱菜單' },

  // Beside or below a count that is drawn by itself.
  'planCard.days': { zh: '天', en: '{0|day|days}' },
  'planCard.plannedDays': { zh: '有计划', en: '{0|planned day|planned days}', hant: '有計劃' },
  'planCard.meals': { zh: '餐', en: '{0|meal|meals}' },
  'planCard.dishes': { zh: '道菜', en: '{0|dish|dishes}' },
  'planCard.dishesBadge': { zh: '道菜', en: '{0|DISH|DISHES}' },

  'planCard.coverTitle': { zh: '今日封面', en: "TODAY'S TABLE" },
  'planCard.coverMotto': {
    zh: '认真吃饭，就是认真生活',
    en: 'A good day begins at the table.',
    hant: '認真吃飯，就是認真生活',
  },
  'planCard.todayMenu': { zh: '今日菜单', en: 'Today menu', hant: '今日菜單' },
  'planCard.coverFooter': {
    zh: 'HOME TABLE · 今日食单',
    en: 'HOME TABLE · DAILY RECORD',
    hant: 'HOME TABLE · 今日食單',
  },

  'planCard.bentoTitle': { zh: '三餐便当', en: 'MEAL BENTO', hant: '三餐便當' },
  'planCard.bentoCounts': {
    zh: '{0} 餐 / {1} 道菜',
    en: '{0} {0|meal|meals} / {1} {1|dish|dishes}',
  },
  'planCard.pantry': { zh: '今日食材', en: 'PANTRY' },
  'planCard.noIngredients': {
    zh: '备好食材，好好吃饭',
    en: 'A little preparation, a good meal.',
    hant: '備好食材，好好吃飯',
  },

  'planCard.collageTitle': { zh: '餐桌拼贴', en: 'TABLE COLLAGE', hant: '餐桌拼貼' },
  'planCard.collageMotto': {
    zh: '把今天的好味道贴下来',
    en: 'small moments from today',
    hant: '把今天的好味道貼下來',
  },
  'planCard.todaysNote': { zh: '今日小记', en: "TODAY'S NOTE", hant: '今日小記' },
  'planCard.eatWell': {
    zh: '好好吃饭，让普通的日子也闪闪发光。',
    en: 'Eat well and keep the ordinary days shining.',
    hant: '好好吃飯，讓平凡的日子也閃閃發光。',
  },

  'planCard.weekMenu': { zh: '本周菜单', en: 'WEEKLY MENU', hant: '本週菜單' },
  'planCard.stamp': { zh: '好好\n吃饭', en: 'EAT\nWELL', hant: '好好\n吃飯' },

  'planCard.calendarKicker': { zh: '七日食历', en: 'SEVEN-DAY MENU', hant: '七日食曆' },
  'planCard.calendarTitle': {
    zh: '这一周，也要好好吃饭',
    en: 'This week, eat well.',
    hant: '這一週，也要好好吃飯',
  },
  'planCard.mealTimes': { zh: '餐次', en: '{0|meal|meals}' },
  'planCard.roomForSurprise': {
    zh: '给惊喜留一点空白',
    en: 'Leave some room for surprise',
    hant: '給驚喜留一點空白',
  },

  'planCard.journal': { zh: '每周食事刊', en: 'WEEKLY FOOD JOURNAL', hant: '每週食事刊' },
  'planCard.editionTitle': { zh: '本周刊物', en: 'WEEKLY EDITION', hant: '本週刊物' },
  'planCard.editionMotto': {
    zh: '记录这一周的餐桌与好味道',
    en: 'Seven days at the home table',
    hant: '記錄這一週的餐桌與好味道',
  },
  'planCard.tasteOfWeek': {
    zh: '这一周的味道，都在这里',
    en: 'The taste of this week',
    hant: '這一週的味道，都在這裡',
  },
  'planCard.weekOfTables': { zh: '一周餐桌记录', en: 'WEEKLY TABLE', hant: '一週餐桌記錄' },
  'planCard.theMenu': { zh: '本周菜单', en: 'THE MENU', hant: '本週菜單' },
  'planCard.mealsCaps': { zh: '餐', en: '{0|MEAL|MEALS}' },
  'planCard.openMenu': { zh: '今日留白', en: 'Open menu' },
  'planCard.everydayFood': {
    zh: '寻常三餐，也值得被认真记录。',
    en: 'Everyday food, carefully remembered.',
    hant: '尋常三餐，也值得被認真記錄。',
  },

  'planCard.fridgeTitle': { zh: '冰箱菜单', en: 'FRIDGE MENU', hant: '冰箱菜單' },
  'planCard.fridgeMotto': {
    zh: '贴好这一周，按时回家吃饭',
    en: 'Notes for a delicious week',
    hant: '貼好這一週，準時回家吃飯',
  },
  'planCard.dinnerSurprise': {
    zh: '今天吃点临时起意',
    en: 'Dinner is a surprise',
    hant: '今天吃點臨時起意',
  },
} satisfies Texts
