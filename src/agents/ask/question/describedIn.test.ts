import { expect, it } from 'vitest';
import { newPatient } from '#/workbench/patients/patient';
import { describedIn } from './describedIn';
import { contradicts, type Description } from './description';
import { isOfSeveral, readQuestion } from './readQuestion';

const WARD = ['12床王建国', '15床李梅', '13床', '13床-1', '17床张力', '3-1床', '产4', '3床张静'].map(alias => ({
  ...newPatient(alias),
  alias,
}));

const known = (called: string, age: number, rest: Description): Description => ({
  called: [called],
  age: [[age, Number.isInteger(age) ? age + 0.99 : age]],
  ...rest,
});
const OLD_MAN = known('12床王建国', 82, { sex: ['M'], weight: [70] });
const MOTHER = known('13床', 29, { sex: ['F'], weight: [62], weeks: [0] });
const EXPECTING = known('11床', 29, { sex: ['F'], weight: [62], weeks: [34.3] });
const NEWBORN = known('13床-1', 3 / 365, { weight: [3.1] });
const CHILD = known('21床', 2, { sex: ['M'], weight: [12] });

/** Questions as they are typed at night: those that may be about the patient, and those that can't be. */
it.each<[Description, string, string, agentId?: string]>([
  [
    OLD_MAN,
    `他60岁时心梗过，体重下降 3 kg|王大爷血压还是低|体温39.5，82岁能用冰毯吗|七十岁以上的老人万古霉素怎么给|血透病人能做增强CT吗|
    重症肺炎，CURB-65 4分|16号手术，术前要停利伐沙班吗|他老婆说他昨晚没尿|82男 发热 咳痰|5床旁超声|80多岁了还能手术吗|
    年龄大于75岁怎么减|理想体重 55 kg，潮气量多少；小儿麻痹过|和去年 81 岁时的片子比|左侧卧位血压 90/50|下肢曲张静脉要手术吗|
    25号血常规正常|既往 60 岁脑梗|女婿签字可以吗|男性乳房发育|床头抬高 30 度|女儿电话里说他青霉素过敏|妻子 78 岁，谁签字|儿子 50 岁想捐肾|他妈妈有糖尿病|孙子发热了，他要隔离吗|刘主任让查凝血|爸爸也有高血压，是遗传吗|2 小时复查血钾|
    65 岁以上、<50 kg 或 60～70 岁的怎么减量|补液 30 mL/kg 后 BMI 24 kg/m²，去甲按 68 kg 怎么配|肌张力高|肌酐 108，男，万古霉素怎么给|三个月瘦了 20 斤，血糖 18|
    IBW 50 kg，潮气量多少|调整体重 50 kg，阿米卡星怎么给|瘦体重是 50 kg|去年 90 kg|入院时体重 90 kg，补多少液|90kg以上怎么给|老伴 50 kg|抬了 50 公斤的箱子后腰痛|硬拉 100kg 后腰痛|50kg以内怎么减|
    体重涨了 10 斤|握力 18 kg，是肌少症吗|45 岁那年放的支架|侄女陪着，血压 80/50|银屑病光疗一周几次|男 6 楼坠落|男 三度房室传导阻滞|2个月发热38.5|下个月复查|急诊来个电话|HR 150 男 房颤|15号胸部CT提示肺栓塞|刚送的血气 pH 7.1|28F 胸管堵了|成人剂量多少`,
    `67床老太太喘不上气|急诊刚送来一个农药中毒的|外院转来个上消化道出血 50多岁|小伙子24岁，自发性气胸|我爸65，高血压吃什么|
    帮朋友问一下，痛风急性期能喝酒吗|儿科会诊：3岁，肺炎|2月龄发热怎么办|1岁半宝宝腹泻|隔壁房那个女的呼吸困难|产妇大出血|
    M/45 胸痛|男性，45y，胸痛|新入院3床心衰|12床旁边那个低血糖|上一位的结果出来了，肌酐400|我这有个肝硬化的，能用布洛芬吗|
    五十六岁女性房颤|今天李梅血钾 2.1|帮我看下李梅能不能出院|隔壁15床低钾|王建国隔壁床那个低钾|中年妇女，乳腺包块|小姑娘，晕厥|李梅的血钾补了没|15 床 K 2.1|加12床低钾|体重 48 kg，依诺肝素怎么给|
    15号血钾 2.1|刚收的那个肺栓塞溶栓吗|卵巢囊肿蒂扭转|90斤，依诺肝素|高中生，心悸|中年男性胸痛|肌酐220 55岁，能增强吗|女28 68kg，肺炎|同事家孩子发烧|请看张静的心电图|产4宫缩乏力|儿童脓毒性休克首剂液体给多少|
    张建军血钾 2.1，怎么补|李大爷血压 180/100|老张胸痛|老伴 78 岁，也咳嗽|家属自己血压高，吃什么药|8 个月男宝腹泻|男45胸痛|四十余岁男性胸痛|男童误吞电池|刚来一个车祸的|急诊来个车祸的|下个，头晕|朋友的父亲脑梗|
    性别：男 年龄：45岁 诊断：急性胰腺炎|性别：男 年龄：70 主诉：胸痛|45yr M chest pain|ICU 45 男 呼衰|同病房的 K 2.3|老陈 K 6.9|吴芳 Na 112|45F DKA|M45，黑便`,
  ],
  [
    MOTHER,
    `宝妈发烧38.5能喂奶吗|生娃后腰痛|产后第二天涨奶|剖宫产术后伤口渗液|哺乳期能喝咖啡吗，对宝宝有影响吗，要请新生儿科吗|孕39周剖的，现在头痛|
    女，29岁，产后出血|乳腺炎用头孢会影响宝宝吗|产前 78 kg，依诺肝素多少`,
    `娃 3 天了还没拉胎便|孩子吃奶呛到了|宝宝体重 2.8 kg，吃奶量多少|小家伙吐奶|孕 30 周，宫缩|老公也发热，45 岁男|13床的孩子血糖 2.1|
    产后新生儿窒息复苏，3.2 kg，肾上腺素和扩容怎么给|男 14 个月，腹泻|老年男性，跌倒`,
  ],
  [
    EXPECTING,
    `胎心 170|宝宝估重 2 kg 偏小吗|34周早产用地米吗|孩子爸爸 O 型血|孕 34+5 周 见红|胎心减速，准备新生儿复苏|宝宝入盆了吗|头胎 3 岁，这次还能顺产吗`,
    `39 周孕妇破水|停经 7 周腹痛|产后 2 天发热|足月新生儿呼吸急促|60岁女，绝经后出血|刚出生宝宝不哭`,
  ],
  [known('15床李梅', 56, { sex: ['F'] }), '李梅的血钾 2.1', '女童发热'],
  [
    NEWBORN,
    '孕 32 周早产，母亲 29 岁，要用肺表面活性物质吗|新生儿黄疸，体重 3 kg|新生儿喂奶困难|羊水Ⅲ度污染，新生儿窒息|新生儿 36 周，呼吸快|孕母糖尿病，血糖 1.5|哺乳后呕吐',
    '产后大出血，氨甲环酸怎么给',
  ],
  [
    CHILD,
    `外公带来，说抽了两次|妈妈抱着来的，抽了 5 分钟|妈妈体重60kg，母乳喂养|2岁3个月，惊厥|12公斤的娃用多少布洛芬|宝宝又吐了|小儿剂量多少|妈妈有哮喘，他喘要紧吗|
    足月顺产，出生体重 3.2 kg|孕 38 周出生，现在发热|奶奶喂了阿司匹林 100 mg|布洛芬每 5 公斤几毫升`,
    '10岁，骨折|妈妈也发热，能吃布洛芬吗|3个月大发热|7 kg 宝宝腹泻|爸爸咳嗽吃什么|他姐姐 6 岁也烧，美林剂量|奶奶被传染了，奥司他韦怎么吃|他妈妈也发烧，奥司他韦怎么吃|成人阿奇霉素剂量',
  ],
  [
    CHILD,
    '哮喘，3个月喘息发作两次|3个月前喘过|3个月后停药吗|3个月内发作两次|3个月疗程够吗|6个月激素减量|3个月来反复咳嗽|3个月复查肝功|6个月没发作了，能停药吗|3个月一次够吗|1个月瘦了3kg|2个月未复诊',
    '8个月发烧美林多少|女8个月便血|小儿8个月发热|8个多月手足口|八个月美林多少|两个半月发热|下个2岁发热|下个8个月发热|急诊来个8个月发热',
    'peds',
  ],
])('tells %j from others', (person, own, others, agentId = 'emergency') => {
  const isOther = (question: string) => {
    const { who } = readQuestion(question, WARD, agentId);
    return isOfSeveral(who) || contradicts(who, person);
  };
  const read = (questions: string) => questions.split('|').map(text => [text.trim(), isOther(text.trim())]);
  expect(read(own).filter(([, other]) => other)).toEqual([]);
  expect(read(others).filter(([, other]) => !other)).toEqual([]);
});

it.each<[string, weight: number[], years: number[]]>([
  ['体重65，肌酐清除率多少', [65], []],
  ['体重 45 年龄 70', [45], [70]],
  ['体重7.5 布洛芬多少', [7.5], [0]],
  ...'按体重 20 mL/kg 补液|按体重 1 g/kg|每公斤体重 30|体重 40~60 怎么减|体重60多公斤|体重从70降到65|体重 70 降到 65|体重 130，依诺肝素多少|体重一直下降|体重 3 个月没变|理想体重 50，潮气量多少|骨折发生后第3天'
    .split('|')
    .map((question): [string, number[], number[]] => [question, [], []]),
  ['4岁4个月大，发热', [], [4.33]],
  ['1岁8月龄', [], [1.67]],
  ['生后第5天，黄疸', [], [0.01]],
])('%s: tells the weights %j and the ages %j', (question, weight, years) => {
  const { weight: told, age = [] } = describedIn(question);
  expect([told, age.map(([from]) => Number(from.toFixed(2)))]).toEqual([weight, years]);
});
