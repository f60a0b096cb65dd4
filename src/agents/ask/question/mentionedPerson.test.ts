import { expect, it } from 'vitest';
import { newPatient } from '#/workbench/patients/patient';
import { contradicts, type Description } from './description';
import { readMentionedPerson } from './mentionedPerson';

const WARD = ['12床王建国', '15床李梅', '13床', '13床-1', '17床张力', '产4', '3床张静', '产2床', '新12床'].map(
  alias => ({
    ...newPatient(alias),
    alias,
  }),
);

it('reads a baby’s age in a question, and not the mother’s', () => {
  expect(readMentionedPerson('13床宝宝八个月，８公斤，女，妈妈 30 岁', WARD)).toEqual({
    identity: ['13床-1'],
    isNewPatient: false,
    age: [[8 / 12, 9 / 12].map(years => expect.closeTo(years, 2))],
    sex: ['F'],
    weight: [8],
    weeks: [],
  });
});

const recorded = (patientId: string, ageYears: number, others: Description): Description => ({
  identity: [patientId],
  age: [[ageYears, Number.isInteger(ageYears) ? ageYears + 0.99 : ageYears]],
  ...others,
});
const OLD_MAN = recorded('12床王建国', 82, { sex: ['M'], weight: [70] });
const MOTHER = recorded('13床', 29, { sex: ['F'], weight: [62], weeks: [0] });
const EXPECTING = recorded('11床', 29, { sex: ['F'], weight: [62], weeks: [34.3] });
/** The age of three days, in years. A record's age is rounded to 0.001 years. */
const NEWBORN = recorded('13床-1', 0.008, { weight: [3.1] });
const CHILD = recorded('21床', 2, { sex: ['M'], weight: [12] });

it.each<[patient: string, Description, aboutPatient: string, aboutOthers: string]>([
  [
    'a man of 82 years',
    OLD_MAN,
    `他60岁时心梗过，体重下降 3 kg|王大爷血压还是低|体温39.5，82岁能用冰毯吗|七十岁以上的老人万古霉素怎么给|重症肺炎，CURB-65 4分|
    16号手术，术前要停利伐沙班吗|82男 发热 咳痰|5床旁超声|80多岁了还能手术吗|年龄大于75岁怎么减|理想体重 55 kg，潮气量多少|
    左侧卧位血压 90/50|25号血常规正常|既往 60 岁脑梗|女婿签字可以吗|男性乳房发育|床头抬高 30 度|女儿电话里说他青霉素过敏|妻子 78 岁，谁签字|
    儿子 50 岁想捐肾|他妈妈有糖尿病|补液 30 mL/kg 后 BMI 24 kg/m²，去甲按 68 kg 怎么配|肌张力高|肌酐 108，男，万古霉素怎么给|体重涨了 10 斤|
    下个月复查|保留 1 位小数|急诊复位后多久能走|急诊来个电话|有个结节要随访吗|那个抗生素还用吗|再问一个问题|女朋友说他对虾过敏|换个药行吗|
    男，70公斤，依诺肝素多少|男，75/40，去甲怎么用|男/82/70kg 依诺肝素多少|
    他岳母签字可以吗|父母诉他咳嗽|家属说我爸今天没尿|家属：我爷爷咳嗽|我先生理盐水冲管|我叔丁啡用多少|
    胸痛发生后3小时，阿司匹林多少|皮疹发生后2天|吃花生后1小时|看医生后3天还发热|抗体产生后2周|老年男，3天，发热|男，3天，胸痛|2周，男，胸闷|82岁男，2周，咳嗽|82岁，男，2周，咳嗽`,
    `67床老太太喘不上气|小伙子24岁，自发性气胸|我爸65，高血压吃什么|3岁，肺炎|2月龄发热怎么办|1岁半宝宝腹泻|隔壁房那个呼吸困难|
    产妇大出血|M/45 胸痛|男性，45y，胸痛|新入院3床心衰|肺栓塞那个溶栓吗|五十六岁女性房颤|今天李梅血钾 2.1|12床和15床谁先|15 床 K 2.1|
    加12床低钾|1012床低钾|抢2室颤|抢2 hb 60|急诊3号胸痛|体重 48 kg，依诺肝素怎么给|90斤，依诺肝素|肌酐220 55岁，能增强吗|同事家孩子发烧|产4宫缩乏力|
    我岳母血压180|我表妹胸痛|我父母都发热|我先生青霉素过敏|同事的婆婆咳嗽|张建军血钾 2.1，怎么补|刘桂英咽痛|李大爷血压 180/100|老张胸痛|性别：男 年龄：45岁 诊断：急性胰腺炎|M45，黑便|另一个慢阻肺能用茶碱吗|６５岁，胸痛|
    体重４８ｋｇ，依诺肝素怎么给|45岁2型糖尿病 二甲双胍|新12床黄疸|男/45/70kg 依诺肝素多少|抢2/82岁男 低钾|患儿，男，3天，发热`,
  ],
  [
    'a mother after the birth',
    MOTHER,
    `宝妈发烧38.5能喂奶吗|产后第二天涨奶|哺乳期能喝咖啡吗，对宝宝有影响吗|孕39周剖的，现在头痛|女，29岁，产后出血|哺乳期，宝宝2个月，乳腺炎用什么|
    孕3 产2 瘢痕子宫能顺吗|经产2胎|最新12版指南|顺产一女 3 天，发热|胎儿刚出生，出血 800 ml，麦角新碱能用吗`,
    '产2 血压150/95|宝宝3个月喂奶后吐|娃 3 天了还没拉胎便|宝宝体重 2.8 kg，吃奶量多少|孕 30 周，宫缩|13床的孩子血糖 2.1|男 14 个月，腹泻',
  ],
  [
    'a woman in week 34 of her pregnancy',
    EXPECTING,
    '胎心 170|前列腺素怎么放|宝宝估重 2 kg 偏小吗|孕 34+5 周 见红|孕 34 周，产后要换药吗',
    '39 周孕妇破水|停经 7 周腹痛|产后 2 天发热|60岁女，绝经后出血',
  ],
  [
    'a newborn of 3 days',
    NEWBORN,
    `孕 32 周早产，母亲 29 岁，要用肺表面活性物质吗|新生儿黄疸，体重 3 kg|日龄3天 氨苄西林剂量|日龄4天 氨苄西林剂量|日龄7天以内怎么给|生后24小时内黄疸|
    出生7天后再查吗|新加3种药|新3天了还黄|新2种药有冲突吗|更新3版指南|更新2024指南|
    生后 3 天，发热，头孢噻肟怎么给|生后72小时，胆红素 250|生后2小时血糖 2.0，现在 3.1，还推糖吗|生后第2天发现黄疸，要光疗吗`,
    '产妇血压 160/110|新12 咖啡因多少|新8 咖啡因多少|新8代谢性酸中毒|日龄 10 天 氨苄西林剂量|生后 18 天，发热|生后2周，发热',
  ],
  [
    'a child of 2 years',
    CHILD,
    `妈妈体重60kg，母乳喂养|2岁3个月，惊厥|12公斤的娃用多少布洛芬|宝宝又吐了|出生体重 3.2 kg|3个月前喘过|3个月疗程够吗|
    2岁39度 布洛芬多少|2岁3个月前住过院|3个月反复咳嗽|孩子1个月瘦了3斤|宝宝1个月3次肺炎|3个月2盒够吗|12月28日胸片正常|3月5复查过|宝宝3月份喘过|
    肚子2个月总是胀|家长问我宝宝能吃美林吗|妈妈告诉我宝宝又烧了|同事说宝宝要加量|家长要给我家娃用美林|被邻居小孩推倒|
    接触过朋友家小孩，水痘|在亲戚家吃了花生，皮疹|
    男 39度 布洛芬多少|成人剂量怎么换算|成人退烧药能给他吃吗|成人维生素吃多了怎么处理|成人，10mg，他给多少|未成年人能用左氧吗|多见于青年男性吗|
    成人，孩子都能吃吗|青年人也会得吗|家里老人给他吃了阿司匹林|误服老人的降压药|成年男性的剂量|中年人剂量能用吗|
    生后2周诊断先心病，现在肺炎|生后 3 天曾光疗，现在发热|母乳喂养至生后 6 个月|2岁，生后3天有窒息史|男，咳嗽 18 天|男，2岁，3天，发热|出生 32 周早产，现发热|生后 6 个月添加辅食，现贫血|生后 10 天因黄疸住院，现咳嗽`,
    `10岁，骨折|3个月大发热|7 kg 宝宝腹泻|8个月发烧美林多少|女8个月便血|5岁18kg|11个月8公斤 头孢多少|8个月39 美林多少|宝宝8个月反复咳嗽|
    小孩10个月39.2度|5岁开始发烧|哺乳期宝宝2个月发热39度|
    同事家宝宝发烧 美林喝多少|我家娃发烧|朋友的小孩发烧|我娃发烧|亲戚家孩子发烧|邻居家二宝发烧|我侄子发烧 美林喝多少|
    生后24小时内黄疸|日龄7天以内怎么给|出生 18 天，体温 38.4℃|生后 3 天，发热|生后2周，发热|生后1月，发热|生后12h，呻吟|生后2天有窒息史 抽搐怎么办|
    剖宫产生后12小时呻吟|男，18天，发热|18天，男，发热|男/18天/发热|生后10天开始发热|生后半个月，鼻塞|生后1分钟心率50，肾上腺素怎么给|刚出生，呻吟|生后20多天，发热|患儿男，18天，发热1天|性别：男，年龄：18天|男，2个月，发热|
    成人患者，BP 80/45|成人，感染性休克|成人高钾血症怎么处理|成年人哮喘怎么用激素|患者中年男性，胸痛|中年人，胸痛|一名成年男性，昏迷|
    青年人，气胸|BP 80/45，成人患者，怎么处理|换个成人患者，BP 80/45|成人肺炎，BP 80/45|
    年轻女性，腹痛|青壮年男性，气胸|患者系中年妇女，头晕|成人呢`,
  ],
])('recognises when a question can’t be about the current patient: %s', (_, patient, aboutPatient, aboutOthers) => {
  function isAboutOther(question: string) {
    const mentioned = readMentionedPerson(question, WARD);
    return mentioned.isNewPatient || contradicts(mentioned, patient);
  }
  const questionsIn = (texts: string) => texts.split('|').map(text => text.trim());
  expect(questionsIn(aboutPatient).filter(question => isAboutOther(question))).toEqual([]);
  expect(questionsIn(aboutOthers).filter(question => !isAboutOther(question))).toEqual([]);
});

const NEWBORN_SON = recorded('13床-1', 0.008, { sex: ['M'], weight: [3.1] });
const AT_TERM = recorded('15床李梅', 29, { sex: ['F'], weeks: [38] });

it.each<[rule: string, Description, aboutPatient: string, aboutOthers: string]>([
  [
    '儿童 and 小儿 at the beginning of a clause mean a child',
    OLD_MAN,
    '儿童期有哮喘，现在喘|儿童时得过肾炎|儿童医院开的药还吃吗|小儿子能签字吗|小儿科说不用吃药|小儿麻痹后遗症，能用肉毒素吗|能用儿童布洛芬混悬液吗|儿童布洛芬混悬液能给他喝吗|小儿媳说他青霉素过敏',
    '小儿惊厥，安定推多少|儿童地高辛化量多少|发热39度，儿童用什么退热',
  ],
  [
    'a question that begins with a pregnancy is about the woman, unless it mentions her child',
    NEWBORN_SON,
    '怀孕时血糖高，宝宝要查吗|怀孕7个月早产的|怀孕36周生的，呼吸快|怀孕时没产检，要查梅毒吗|怀孕的时候血糖高，多久测一次|妊娠期高血压的妈妈生的，呼吸快|早孕期妈妈得过风疹，查什么|妊娠期糖尿病母亲的孩子|妊娠期糖尿病，生后血糖低|哺乳期妈妈吃了海鲜，宝宝湿疹',
    '怀孕能吃布洛芬吗|同事怀孕5个月 接触了水痘|朋友怀孕了能打疫苗吗|早孕腹痛|妊娠期甲减怎么调药|哺乳期能用头孢吗|怀孕30周先兆早产',
  ],
  [
    'a man is not pregnant, but his drug or his girlfriend may have to do with a pregnancy',
    recorded('17床张力', 30, { sex: ['M'] }),
    '非布司他影响怀孕吗|女朋友怀孕了，利巴韦林还能吃吗',
    '怀孕能吃非布司他吗',
  ],
  [
    'a woman at term has probably given birth if the question speaks of the time after a birth',
    AT_TERM,
    '产后发热38.5，用什么抗生素|15床产后发热|李梅剖宫产术后第 2 天，腹胀',
    '13床产后发热|孕 30 周，宫缩|同事怀孕了，感冒吃什么',
  ],
  [
    'a department that calls the doctor has another patient, but its advice is for this one',
    CHILD,
    '心内会诊 3个月后复查|神内科叫会诊说可以溶栓|心内科叫会诊，说停阿司匹林|外科叫去看过，说不手术|普外叫会诊，建议保守治疗',
    '儿科叫会诊 8个月 腹泻|产科叫去复苏|ICU叫会诊 血钠118|心内叫会诊 房颤|产房叫去复苏',
  ],
  [
    'up to nine days with a sore throat, a cough or a rash are the length of an illness',
    CHILD,
    '男，5天，发热咽痛|5天，男，咳嗽|男，8天，皮疹',
    '男，5天，发热 反应差|男，3周，喷射性呕吐|男，15天，咳嗽|男婴，5天，皮疹|男，5天，咳嗽，吃奶差',
  ],
])(
  'recognises which questions are about the current patient and which about others: %s',
  (_rule, patient, aboutPatient, aboutOthers) => {
    const isAboutOther = (question: string) => contradicts(readMentionedPerson(question, WARD), patient);
    expect(aboutPatient.split('|').filter(question => isAboutOther(question))).toEqual([]);
    expect(aboutOthers.split('|').filter(question => !isAboutOther(question))).toEqual([]);
  },
);

it.each(['6.8', '1', ' ', 'a', '一', '生后3天曾'])(
  'the app recognises within 2 seconds which patient a very long question is about: 60,000 characters of "%s"',
  repeated => {
    const start = performance.now();
    readMentionedPerson(`患者${repeated.repeat(60_000 / repeated.length)}，还要查吗`);
    expect(performance.now() - start).toBeLessThan(2000);
  },
);
