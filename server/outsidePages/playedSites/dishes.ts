/** What the played sites tell of. */
export interface Dish {
  name: string
  about: string
  ingredients: [name: string, amount: string][]
  steps: string[]
}

/** As people write a recipe under a picture or a video. */
export const describeDish = ({ name, about, ingredients, steps }: Dish): string =>
  [
    name,
    about,
    `食材：${ingredients.map(line => line.join(' ')).join('、')}`,
    '做法：',
    ...steps.map((step, place) => `${place + 1}. ${step}`),
  ].join('\n')

export const TOMATO_EGGS: Dish = {
  name: '番茄炒蛋',
  about: '酸甜下饭，十分钟就能上桌。',
  ingredients: [
    ['番茄', '2个'],
    ['鸡蛋', '3个'],
    ['小葱', '1根'],
    ['盐', '3克'],
    ['白糖', '5克'],
  ],
  steps: [
    '番茄去皮切块，鸡蛋打散，加一点盐。',
    '锅里多放些油，烧热后倒入蛋液，凝固了盛出来。',
    '用剩下的油把番茄炒出汁，加盐和白糖，煮5分钟。',
    '倒回鸡蛋，翻炒均匀，撒上葱花。',
  ],
}

export const SCALLION_NOODLES: Dish = {
  name: '葱油拌面',
  about: '熬一罐葱油，一周的早餐都有了。',
  ingredients: [
    ['细面', '200克'],
    ['小葱', '100克'],
    ['生抽', '3勺'],
    ['白糖', '1勺'],
  ],
  steps: [
    '小葱洗净擦干，切成长段。',
    '冷油下锅，小火把葱炸到焦黄。',
    '加入生抽和白糖，煮开关火。',
    '面煮熟，拌上葱油。',
  ],
}

export const COLA_WINGS: Dish = {
  name: '可乐鸡翅',
  about: '零失败，小朋友最爱。',
  ingredients: [
    ['鸡翅中', '10个'],
    ['可乐', '330毫升'],
    ['生抽', '2勺'],
    ['姜', '3片'],
  ],
  steps: [
    '鸡翅两面划刀，冷水下锅焯水。',
    '少油煎至两面金黄。',
    '倒入可乐、生抽和姜片，中火煮15分钟。',
    '大火收汁。',
  ],
}

export const BRAISED_RIBS: Dish = {
  name: '红烧排骨',
  about: '软烂脱骨，汤汁拌饭绝了。',
  ingredients: [
    ['排骨', '500克'],
    ['冰糖', '20克'],
    ['生抽', '2勺'],
    ['老抽', '半勺'],
  ],
  steps: [
    '排骨冷水下锅，焯水洗净。',
    '小火炒化冰糖，倒入排骨翻炒上色。',
    '加入生抽、老抽和热水，小火炖40分钟。',
    '大火收汁。',
  ],
}

export const KUNG_PAO_CHICKEN: Dish = {
  name: '宫保鸡丁',
  about: '饭店的做法，在家也能做。',
  ingredients: [
    ['鸡腿肉', '300克'],
    ['花生米', '50克'],
    ['干辣椒', '8个'],
    ['醋', '1勺'],
  ],
  steps: [
    '鸡腿肉切丁，加盐和淀粉腌制10分钟。',
    '热油爆香干辣椒，倒入鸡丁滑散。',
    '倒入料汁翻炒，最后加入花生米。',
  ],
}

export const EGG_FRIED_RICE: Dish = {
  name: '蛋炒饭',
  about: '粒粒分明的关键是隔夜饭。',
  ingredients: [
    ['米饭', '2碗'],
    ['鸡蛋', '2个'],
    ['小葱', '1根'],
  ],
  steps: ['鸡蛋打散，倒进热油里炒碎。', '加入米饭炒散。', '加盐和葱花，翻炒均匀。'],
}

export const MAPO_TOFU: Dish = {
  name: '麻婆豆腐',
  about: '麻辣鲜烫，配两碗米饭。',
  ingredients: [
    ['嫩豆腐', '400克'],
    ['牛肉末', '100克'],
    ['郫县豆瓣酱', '1勺'],
    ['花椒粉', '2克'],
  ],
  steps: [
    '豆腐切块，盐水焯一下。',
    '炒香牛肉末和豆瓣酱。',
    '加水煮开，放入豆腐煮5分钟。',
    '勾芡，撒上花椒粉。',
  ],
}

export const BRAISED_PORK: Dish = {
  name: '红烧肉',
  about: '肥而不腻，奶奶传下来的做法。',
  ingredients: [
    ['五花肉', '500克'],
    ['冰糖', '30克'],
    ['黄酒', '200毫升'],
    ['生抽', '3勺'],
  ],
  steps: [
    '五花肉切块，焯水。',
    '冰糖炒出糖色，放入肉块翻炒。',
    '加入黄酒和生抽，小火炖1小时。',
    '大火收汁。',
  ],
}
