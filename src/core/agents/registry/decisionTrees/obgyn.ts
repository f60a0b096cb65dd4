import type { SpecialtyPaths } from '#/core/agents/registry/types';

const PREGNANT = '^(?=.*(?:(?<!外)孕|妊娠))(?=.*血压)';
/** A normal pressure after 血压, such as "118/72". "控制在 130/80" (lowered to) is excluded: it was high before. */
const NOT_HIGH = String.raw`不高|[^，\d高低降控不]{0,5}(?:低(?!压)|下降|正常|稳|(?:[4-9]|1[0-3])\d(?!\D1[4-9]))`;
/**
 * A high blood pressure anywhere in the question: at least 140 (systolic) or 90 (diastolic). It also counts after a
 * normal one: "血压 120/80，复测 150/95" (measured again).
 */
const HIGH = String.raw`\d{3}/(?:9|1[0-2])\d|(?:1[4-9]|2\d)\d/[5-8]\d`;

export const obgyn: SpecialtyPaths = {
  id: 'obgyn',
  tabPath: '妇产路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'hdp',
      title: '孕 20 周后血压高：先分轻还是重',
      source: 'ACOG 妊娠期高血压和子痫前期；中国妊娠期高血压疾病诊治指南',
      answers: new RegExp(
        [
          '子痫|妊高症|HELLP',
          `${PREGNANT}.*(?:高血压|血压(?!${NOT_HIGH})|${HIGH})`,
          // For pregnant patients, the app shows this tree from a systolic pressure of 100 with a convulsion (抽搐), and
          // from 130 with a headache (头痛) or blurred vision (眼花).
          String.raw`${PREGNANT}(?=.*抽搐).*血压\D{0,3}1`,
          String.raw`${PREGNANT}(?=.*(?:头痛|眼花|视物)).*血压\D{0,3}13`,
        ].join('|'),
      ),
      imaging: '子痫前期孕妇，胎儿生长、羊水和脐动脉血流怎么评估？',
      layers: [
        {
          name: '≥20 周 + 血压 ≥140/90',
          rule: '间隔 ≥4 小时两次达到；同时查尿蛋白、血小板和肝肾功能，尿蛋白 ≥300 mg/24 h 或蛋白/肌酐比 ≥0.3 为阳性',
          advice:
            '没有蛋白尿和器官受累为妊娠期高血压，有任何一项为子痫前期；无重度表现的密切监测母胎，满 37 周终止妊娠',
        },
        {
          name: '重度',
          rule: '血压 ≥160/110 mmHg，或血小板 <100×10⁹/L、转氨酶 >2 倍上限、肌酐 >97 µmol/L、肺水肿、持续头痛、视觉症状或右上腹痛',
          advice:
            '血压持续 15 分钟不降，30–60 分钟内用上降压药；硫酸镁 4–6 g 负荷（20–30 分钟），再 1–2 g/h，肾功能差的减量并查血镁；≥34 周稳定后终止妊娠',
        },
        {
          name: '子痫',
          rule: '新发抽搐，不能用癫痫、脑出血或药物解释',
          advice:
            '侧卧、护气道、给氧；硫酸镁负荷和维持同上，再抽加 2 g；盯膝反射、呼吸和尿量，备葡萄糖酸钙；母体稳定后尽快终止妊娠',
        },
      ],
    },
    {
      key: 'pph',
      title: '产后出血：先复苏，同时找原因',
      source: 'ACOG Postpartum Hemorrhage；中国产后出血指南',
      answers: /产后大?出血|分娩后.*出血/,
      imaging: '',
      layers: [
        {
          name: '识别',
          rule: '产后 24 小时内累计出血 ≥1000 mL，或出血伴低血容量表现；国内阴道分娩 ≥500 mL 即诊断',
          advice: '呼叫支援，称重计量，开放两条静脉，备血并查血常规和凝血；按宫缩、损伤、残留、凝血四类找原因',
        },
        {
          name: '同时做',
          rule: '边复苏边处理原因，宫缩乏力最常见',
          advice:
            '按摩子宫、排空膀胱，缩宫素 10–40 U 加入 500–1000 mL 持续滴注；3 小时内氨甲环酸 1 g 静脉给；再加卡前列素 250 µg 肌注（哮喘禁用）或甲麦角新碱 0.2 mg 肌注（高血压禁用）',
        },
        {
          name: '药物无效',
          rule: '用药后仍出血，或生命体征不稳',
          advice: '宫腔球囊或填塞，再到介入栓塞、压迫缝合或血管结扎，仍止不住就切除子宫；同时启动大量输血，纠正凝血',
        },
      ],
    },
    {
      key: 'ectopic',
      title: '早孕出血：先看稳不稳定，再谈药物',
      source: 'ACOG Tubal Ectopic Pregnancy',
      answers: /异位妊娠|宫外孕|输卵管妊娠|停经.*(?:腹痛|出血|孕囊)|(?:腹痛|出血).*停经|早孕.*出血/,
      imaging: '停经腹痛、宫内没见孕囊，超声怎么判断异位妊娠？',
      layers: [
        {
          name: '不稳定或破裂征象',
          rule: '低血压、晕厥、腹膜刺激征，或超声提示腹腔内出血',
          advice: '立即复苏、备血、急诊手术，不等 β-hCG 复查；Rh 阴性者用抗 D 免疫球蛋白',
        },
        {
          name: '稳定',
          rule: '生命体征平稳；经阴道超声加定量 β-hCG，β-hCG 超过 3500 IU/L 仍没有宫内孕囊要高度怀疑',
          advice: '位置不明的 48 小时后复查 β-hCG 和超声；交代腹痛加重或晕厥立即回院',
        },
        {
          name: '药物',
          rule: '已确诊异位妊娠、已排除宫内妊娠，未破裂、不哺乳、能随访，血常规和肝肾功能正常；有胎心、包块 >4 cm 或 β-hCG >5000 IU/L 时失败率高，首选手术',
          advice:
            '甲氨蝶呤 50 mg/m² 肌注一次；第 4 到第 7 天 β-hCG 下降不足 15% 再给一剂或手术，之后每周查到转阴；Rh 阴性者用抗 D 免疫球蛋白',
        },
      ],
    },
  ],
};
