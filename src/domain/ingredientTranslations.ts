/**
 * The common ingredients in Simplified Chinese, as the app stores them, in Taiwan's words and in English. Of several
 * names the first is shown and all are understood. No name stands for two ingredients.
 */
const NAMES = `
西红柿 番茄 Tomatoes
土豆 馬鈴薯 Potatoes
胡萝卜 紅蘿蔔/胡蘿蔔 Carrots
白萝卜 白蘿蔔 Daikon/White radish
青萝卜 青蘿蔔 Green radish
黄瓜 小黃瓜/黃瓜 Cucumbers
茄子 茄子 Eggplant/Aubergine
青椒 青椒 Bell peppers/Green peppers/Sweet peppers
红椒 紅椒 Red bell peppers/Red peppers
西兰花 青花菜/綠花椰菜 Broccoli
花菜 花椰菜/白花椰菜 Cauliflower
卷心菜 高麗菜 Cabbage/Green cabbage
白菜 大白菜 Napa cabbage/Chinese cabbage
小白菜 小白菜 Bok choy/Pak choi
青菜 青菜 Leafy greens/Greens
生菜 萵苣/生菜 Lettuce
菠菜 菠菜 Spinach
芹菜 芹菜 Celery
韭菜 韭菜 Garlic chives/Chinese chives
莴笋 萵筍 Celtuce
油麦菜 A菜/油麥菜 Chinese lettuce/A-choy
空心菜 空心菜 Water spinach
茼蒿 茼蒿 Chrysanthemum greens
西葫芦 櫛瓜/西葫蘆 Zucchini/Courgettes
冬瓜 冬瓜 Winter melon
南瓜 南瓜 Pumpkin
丝瓜 絲瓜 Luffa/Loofah
苦瓜 苦瓜 Bitter melon/Bitter gourd
莲藕 蓮藕 Lotus root
竹笋 竹筍 Bamboo shoots
茭白 筊白筍/茭白筍 Water bamboo
芦笋 蘆筍 Asparagus
秋葵 秋葵 Okra
豆角 四季豆 Green beans/String beans
豇豆 豇豆 Long beans/Yardlong beans
荷兰豆 荷蘭豆 Snow peas
豌豆 豌豆 Peas/Green peas
毛豆 毛豆 Edamame
豆芽 豆芽/豆芽菜 Bean sprouts
玉米 玉米 Corn/Sweetcorn
洋葱 洋蔥 Onions
紫甘蓝 紫高麗菜/紫甘藍 Red cabbage/Purple cabbage
香菇 香菇 Shiitake/Shiitake mushrooms
口蘑 洋菇/口蘑 Button mushrooms/Mushrooms
金针菇 金針菇 Enoki/Enoki mushrooms
平菇 平菇 Oyster mushrooms
杏鲍菇 杏鮑菇 King oyster mushrooms
木耳 木耳/黑木耳 Wood ear/Wood ear mushrooms
银耳 銀耳/白木耳 Snow fungus
芋头 芋頭 Taro
山药 山藥 Chinese yam
地瓜 地瓜 Sweet potatoes
荸荠 荸薺 Water chestnuts
榨菜 榨菜 Pickled mustard stems
苹果 蘋果 Apples
香蕉 香蕉 Bananas
橙子 柳橙/橙子 Oranges
橘子 橘子 Mandarins/Tangerines
柚子 柚子 Pomelo
柠檬 檸檬 Lemons
梨 梨子 Pears
桃 桃子 Peaches
葡萄 葡萄 Grapes
草莓 草莓 Strawberries
蓝莓 藍莓 Blueberries
樱桃 櫻桃 Cherries
猕猴桃 奇異果 Kiwis/Kiwifruit
火龙果 火龍果 Dragon fruit
芒果 芒果 Mangoes
菠萝 鳳梨 Pineapple
西瓜 西瓜 Watermelon
哈密瓜 哈密瓜 Hami melon
木瓜 木瓜 Papaya
牛油果 酪梨 Avocados
百香果 百香果 Passion fruit
龙眼 龍眼 Longans
荔枝 荔枝 Lychees
石榴 石榴 Pomegranate
山楂 山楂 Hawthorn berries
枣 棗子 Jujubes
猪肉 豬肉 Pork
五花肉 五花肉 Pork belly
猪里脊 豬里肌/里肌肉 Pork tenderloin/Pork loin
猪蹄 豬腳 Pork trotters
排骨 排骨 Pork ribs/Spare ribs
猪肝 豬肝 Pork liver
猪耳 豬耳朵/豬耳 Pig ears
牛肉 牛肉 Beef
牛腩 牛腩 Beef brisket/Brisket
牛腱 牛腱 Beef shank
牛排 牛排 Steak/Beef steak
羊肉 羊肉 Lamb/Mutton
羊排 羊排 Lamb chops
鸡肉 雞肉 Chicken
鸡胸肉 雞胸肉/雞胸 Chicken breast
鸡腿 雞腿 Chicken legs
鸡翅 雞翅 Chicken wings
鸡爪 雞爪/雞腳 Chicken feet
鸡胗 雞胗 Chicken gizzards
鸭肉 鴨肉 Duck
鸭腿 鴨腿 Duck legs
鸭翅 鴨翅 Duck wings
鹅肉 鵝肉 Goose
培根 培根 Bacon
火腿 火腿 Ham
香肠 香腸 Sausages
午餐肉 午餐肉 Luncheon meat
肉末 絞肉 Minced pork/Ground pork
肉丸 肉丸 Meatballs
虾 蝦子/蝦 Shrimp/Prawns
虾仁 蝦仁 Peeled shrimp
小龙虾 小龍蝦 Crayfish
蟹 螃蟹 Crab
三文鱼 鮭魚 Salmon
鳕鱼 鱈魚 Cod
鲈鱼 鱸魚 Sea bass
带鱼 白帶魚 Hairtail
鲫鱼 鯽魚 Crucian carp
草鱼 草魚 Grass carp
鲤鱼 鯉魚 Carp
黄花鱼 黃魚/黃花魚 Yellow croaker
鲳鱼 鯧魚 Pomfret
鱿鱼 魷魚 Squid
墨鱼 墨魚/花枝 Cuttlefish
章鱼 章魚 Octopus
蛤蜊 蛤蜊 Clams
花甲 花甲 Venus clams
扇贝 扇貝 Scallops
青口 淡菜 Mussels
牡蛎 牡蠣/蚵仔 Oysters
鲍鱼 鮑魚 Abalone
蛏子 蟶子 Razor clams
海螺 海螺 Sea snails
虾皮 蝦皮 Dried small shrimp
干贝 干貝 Dried scallops
鸡蛋 雞蛋 Eggs
鸭蛋 鴨蛋 Duck eggs
鹌鹑蛋 鵪鶉蛋 Quail eggs
咸鸭蛋 鹹鴨蛋 Salted duck eggs
皮蛋 皮蛋 Century eggs
牛奶 牛奶/鮮奶 Milk
酸奶 優格 Yogurt/Yoghurt
奶酪 起司/乳酪 Cheese
奶油 鮮奶油 Cream
黄油 黃油/無鹽奶油 Butter
奶粉 奶粉 Milk powder
炼乳 煉乳 Condensed milk
葱 蔥/青蔥 Scallions/Spring onions/Green onions
姜 薑 Ginger
蒜 大蒜 Garlic
香菜 香菜 Cilantro/Coriander
紫苏 紫蘇 Perilla/Shiso
罗勒 羅勒 Basil
薄荷 薄荷 Mint
迷迭香 迷迭香 Rosemary
百里香 百里香 Thyme
盐 鹽 Salt
糖 糖 Sugar
红糖 紅糖/黑糖 Brown sugar
蜂蜜 蜂蜜 Honey
油 油 Cooking oil/Oil/Vegetable oil
橄榄油 橄欖油 Olive oil
香油 香油/麻油 Sesame oil
酱油 醬油 Soy sauce/Light soy sauce/Dark soy sauce
醋 醋 Vinegar
料酒 料理酒 Cooking wine/Shaoxing wine
蚝油 蠔油 Oyster sauce
豆瓣酱 豆瓣醬 Broad bean paste/Doubanjiang
黄豆酱 黃豆醬 Soybean paste
甜面酱 甜麵醬 Sweet bean sauce
番茄酱 番茄醬 Ketchup
辣椒酱 辣椒醬 Chili sauce/Chilli sauce
沙拉酱 沙拉醬 Salad dressing
芝麻酱 芝麻醬 Sesame paste/Tahini
咖喱 咖哩 Curry
鸡精 雞粉 Chicken bouillon powder
胡椒粉 胡椒粉 White pepper
黑胡椒 黑胡椒 Black pepper
花椒 花椒 Sichuan pepper/Sichuan peppercorns
八角 八角 Star anise
桂皮 桂皮/肉桂 Cinnamon
香叶 月桂葉 Bay leaves/Bay leaf
干辣椒 乾辣椒 Dried chilies/Dried chillies
小米辣 小辣椒 Thai chilies/Bird's eye chilies
辣椒粉 辣椒粉 Chili powder/Chilli powder
五香粉 五香粉 Five-spice powder
十三香 十三香 Thirteen-spice powder
孜然 孜然 Cumin
淀粉 太白粉/澱粉 Starch/Cornstarch/Potato starch
酵母 酵母 Yeast
泡打粉 泡打粉 Baking powder
大米 白米 Rice
糯米 糯米 Sticky rice/Glutinous rice
小米 小米 Millet
黑米 黑米 Black rice
燕麦 燕麥 Oats
薏米 薏仁 Job's tears
藜麦 藜麥 Quinoa
面粉 麵粉 Flour/All-purpose flour/Plain flour
全麦面粉 全麥麵粉 Whole wheat flour
玉米面 玉米麵粉 Cornmeal
糯米粉 糯米粉 Sticky rice flour/Glutinous rice flour
粘米粉 在來米粉 Rice flour
面条 麵條 Noodles
米粉 米粉 Rice noodles/Rice vermicelli
粉丝 冬粉 Glass noodles
粉条 寬粉 Sweet potato noodles
馒头 饅頭 Steamed buns
米饭 白飯/米飯 Cooked rice
饺子皮 水餃皮 Dumpling wrappers
馄饨皮 餛飩皮 Wonton wrappers
年糕 年糕 Rice cakes
红豆 紅豆 Red beans/Adzuki beans
绿豆 綠豆 Mung beans
黑豆 黑豆 Black beans
黄豆 黃豆 Soybeans
鹰嘴豆 鷹嘴豆 Chickpeas
莲子 蓮子 Lotus seeds
芡实 芡實 Fox nuts
面包 麵包 Bread
吐司 吐司 Sliced bread
饼干 餅乾 Cookies/Cookie/Biscuits
苏打饼干 蘇打餅乾 Crackers
巧克力 巧克力 Chocolate
核桃 核桃 Walnuts
腰果 腰果 Cashews
杏仁 杏仁 Almonds
花生 花生 Peanuts
瓜子 瓜子 Sunflower seeds
松子 松子 Pine nuts
开心果 開心果 Pistachios
葡萄干 葡萄乾 Raisins
蔓越莓干 蔓越莓乾 Dried cranberries
红枣 紅棗 Red dates
椰蓉 椰子粉 Shredded coconut/Desiccated coconut
芝麻 芝麻 Sesame seeds
矿泉水 礦泉水 Mineral water
苏打水 蘇打水/氣泡水 Soda water/Sparkling water
豆浆 豆漿 Soy milk
椰奶 椰奶 Coconut milk
椰子水 椰子水 Coconut water
果汁 果汁 Fruit juice/Juice
橙汁 柳橙汁 Orange juice
苹果汁 蘋果汁 Apple juice
咖啡 咖啡 Coffee
红茶 紅茶 Black tea
绿茶 綠茶 Green tea
乌龙茶 烏龍茶 Oolong tea
可乐 可樂 Cola
啤酒 啤酒 Beer
红酒 紅酒 Red wine
白葡萄酒 白葡萄酒 White wine
豆腐 豆腐 Tofu
豆干 豆乾 Pressed tofu
豆皮 豆皮 Tofu skin
腐竹 腐竹 Dried tofu sticks
千张 千張 Tofu sheets
素鸡 素雞 Vegetarian chicken
油豆腐 油豆腐 Fried tofu/Tofu puffs
冻豆腐 凍豆腐 Frozen tofu
魔芋 蒟蒻 Konjac
海带 海帶 Kelp
紫菜 紫菜 Seaweed/Nori
裙带菜 海帶芽 Wakame
酸菜 酸菜 Pickled mustard greens
泡菜 泡菜 Kimchi
酸豆角 酸豇豆 Pickled long beans
梅干菜 梅乾菜 Preserved mustard greens`

interface IngredientTranslation {
  zh: string
  hant: string[]
  en: string[]
}

export const INGREDIENT_TRANSLATIONS: readonly IngredientTranslation[] = NAMES.trim()
  .split('\n')
  .map(line => {
    const [zh = '', hant = '', ...en] = line.split(' ')
    return { zh, hant: hant.split('/'), en: en.join(' ').split('/') }
  })

/** One form for tomato and Tomatoes, berry and Berries. It needn't be a word. */
export const ignoreCaseAndNumber = (name: string): string =>
  name
    .toLowerCase()
    .replace(/(o|sh|ch|x|ss)es$|([^s])s$/, '$1$2')
    .replace(/(ie|y)$/, 'i')

const SIMPLIFIED_NAMES = new Map(
  INGREDIENT_TRANSLATIONS.flatMap(({ zh, hant, en }) =>
    [...hant, ...en].map(name => [ignoreCaseAndNumber(name), zh]),
  ),
)

/** 土豆 for 馬鈴薯 and for Potatoes. A name that isn't known comes back as it is. */
export function toSimplifiedIngredientName(name: string): string {
  const trimmed = name.trim()
  return SIMPLIFIED_NAMES.get(ignoreCaseAndNumber(trimmed)) ?? trimmed
}

/** Of the longest name above; a recipe pasted into one line isn't tried word by word. */
const MOST_WORDS = 4

/** The kind of food, which an English name says last: 西红柿 for cherry tomatoes, 牛肉 for lean ground beef. */
export function toSimplifiedIngredientKind(name: string): string {
  const words = name.trim().split(/\s+/)
  for (let start = Math.max(0, words.length - MOST_WORDS); start < words.length; start++) {
    const known = SIMPLIFIED_NAMES.get(ignoreCaseAndNumber(words.slice(start).join(' ')))
    if (known) return known
  }
  return name
}
