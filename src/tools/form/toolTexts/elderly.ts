export const ELDERLY_TEXTS = {
  smast_g: {
    'When talking with others, do you ever underestimate how much you drink?':
      '与别人谈起时，您是否会把自己的饮酒量说少？',
    'After a few drinks, have you sometimes not eaten or been able to skip a meal?':
      '喝过几杯后，您是否有时就不吃饭或少吃一顿？',
    'Does having a drink help you sleep?': '喝酒是否有助于您入睡？',
    'In the last year, have you had a drink first thing in the morning to get going?':
      '过去一年里，您是否曾一早起来先喝酒提神？',
    'Have you ever had memory loss after drinking?': '您是否曾在饮酒后记不起事情？',
    'Have you used alcohol to quiet nerves or ease loneliness?': '您是否曾借酒缓解紧张或孤独？',
    'Have drinking caused you to feel depressed?': '饮酒是否曾使您情绪低落？',
    'Have you made rules to manage your drinking?': '您是否给自己定过控制饮酒的规矩？',
    'When you feel lonely, does having a drink help?': '感到孤独时，喝酒是否让您好受些？',
    'Have you had a drink after getting up and before breakfast?': '您是否曾在起床后、早餐前喝酒？',
  },
  barthel: {
    Feeding: '进食',
    Bathing: '洗澡',
    'Grooming (face/hair/teeth/shave)': '修饰（洗脸、梳头、刷牙、剃须）',
    Dressing: '穿衣',
    Bowels: '控制大便',
    Bladder: '控制小便',
    'Toilet use': '如厕',
    'Transfers (bed to chair and back)': '床椅转移',
    'Mobility on level surfaces': '平地行走',
    Stairs: '上下楼梯',
  },
};
