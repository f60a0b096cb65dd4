export const ELDERLY_TEXTS = {
  smast_g: {
    'When talking with others, do you ever underestimate how much you drink?':
      '与别人谈起时，您是否会把自己的饮酒量说少？',
    'After a few drinks, have you sometimes not eaten or been able to skip a meal?':
      '喝过几杯后，您是否有时就不吃饭或少吃一顿？',
    'Have you ever had memory loss after drinking?': '您是否曾在饮酒后记不起事情？',
    'Have you made rules to manage your drinking?': '您是否给自己定过控制饮酒的规矩？',
    'When you feel lonely, does having a drink help?': '感到孤独时，喝酒是否让您好受些？',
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
