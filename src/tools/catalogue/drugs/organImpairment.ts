import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

const renalAdjust = referenceCard({
  key: 'renal_adjust',
  name: '肾功能剂量调整速查',
  short: '肾功能调整',
  icon: '💊',
  group: '用药安全',
  desc: '常用经肾清除药物按肾功能(CrCl/eGFR)的剂量调整要点速查；非穷尽，以最新药品说明书为准。',
  ask: ['drug', '药物'],
  missing: '请选择药物',
  primary: '肾功能要点',
  topics: [
    {
      code: 'metformin',
      label: '二甲双胍',
      headline: '二甲双胍：eGFR <30 禁用，30–44 减量',
      rows: [
        ['eGFR ≥45', '一般无需减量；45–59 者每 3–6 个月复查肾功能'],
        ['eGFR 30–44', '不新起始；已用者权衡后减半，每日 ≤1000 mg（国内部分说明书 <45 即禁用）'],
        ['eGFR <30 与造影', '<30 禁用；eGFR 30–60 者注射含碘造影剂时停药，48 h 后肾功能稳定再恢复'],
      ],
      source: 'FDA 二甲双胍安全性通告 2016；KDIGO 糖尿病肾病指南 2022',
    },
    {
      code: 'enoxaparin',
      label: '依诺肝素',
      headline: '依诺肝素：CrCl <30 改每日 1 次',
      rows: [
        ['CrCl ≥30', '无需调整；30–50 mL/min 者加强出血监测'],
        ['CrCl 15–29', '治疗量 1 mg/kg 每日 1 次；预防量 20–30 mg 每日 1 次（各国说明书不同）'],
        ['CrCl <15/透析', '不推荐（血透管路抗凝除外），宜用普通肝素'],
      ],
      source: '依诺肝素说明书（FDA、EMA）；CHEST 抗栓指南 2012',
    },
    {
      code: 'dabigatran',
      label: '达比加群',
      headline: '达比加群：CrCl <30 国内禁用',
      rows: [
        ['CrCl ≥50', '房颤 150 mg 每日 2 次；≥80 岁或合用维拉帕米者 110 mg 每日 2 次'],
        ['CrCl 30–49', '150 mg 每日 2 次；≥80 岁、合用维拉帕米或出血风险高者 110 mg 每日 2 次'],
        ['CrCl <30', '国内与欧盟说明书禁用（FDA 对 15–30 mL/min 准用 75 mg 每日 2 次，仅据药代数据）'],
        ['监测', '约 80% 经肾清除；CrCl ≤60 mL/min 者肾功能复查间隔（月）≈ CrCl ÷ 10'],
      ],
      source: '达比加群说明书；EHRA 房颤 NOAC 实践指南 2021',
    },
    {
      code: 'rivaroxaban',
      label: '利伐沙班(房颤)',
      headline: '利伐沙班（房颤）：CrCl <50 改 15 mg 每日 1 次',
      rows: [
        ['CrCl ≥50', '20 mg 每日 1 次，随餐服'],
        ['CrCl 15–49', '15 mg 每日 1 次，随餐服；15–29 mL/min 资料有限，慎用'],
        ['CrCl <15', '不推荐'],
      ],
      source: '利伐沙班说明书；EHRA 房颤 NOAC 实践指南 2021',
    },
    {
      code: 'apixaban',
      label: '阿哌沙班(房颤)',
      headline: '阿哌沙班（房颤）：5 mg 每日 2 次，三项占两项者 2.5 mg',
      rows: [
        [
          'CrCl ≥30',
          '5 mg 每日 2 次；满足以下任 2 项者 2.5 mg 每日 2 次：≥80 岁、体重 ≤60 kg、血肌酐 ≥133 µmol/L（1.5 mg/dL）',
        ],
        ['CrCl 15–29', '欧盟说明书用 2.5 mg 每日 2 次，各国说明书不一'],
        ['CrCl <15/透析', '资料有限，各国说明书不一'],
      ],
      source: '阿哌沙班说明书（FDA、EMA）；EHRA 房颤 NOAC 实践指南 2021',
    },
    {
      code: 'edoxaban',
      label: '依度沙班(房颤)',
      headline: '依度沙班（房颤）：CrCl 15–50 改 30 mg 每日 1 次',
      rows: [
        ['CrCl >50', '60 mg 每日 1 次'],
        ['CrCl 15–50', '30 mg 每日 1 次；体重 ≤60 kg 或合用环孢素、决奈达隆、红霉素、酮康唑者同样减量'],
        ['CrCl >95', '预防卒中疗效可能低于华法林，FDA 不推荐用于房颤'],
        ['CrCl <15/透析', '不推荐'],
      ],
      source: '依度沙班说明书（FDA、EMA）；EHRA 房颤 NOAC 实践指南 2021',
    },
    {
      code: 'gabapentin',
      label: '加巴喷丁',
      headline: '加巴喷丁：CrCl <60 起按档减量',
      rows: [
        ['CrCl ≥60', '900–3600 mg/日，分 3 次'],
        ['CrCl 30–59', '400–1400 mg/日，分 2 次'],
        ['CrCl 16–29', '200–700 mg/日，1 次'],
        [
          'CrCl ≤15/透析',
          'CrCl 15 时 100–300 mg/日，1 次；低于 15 按比例递减（如 CrCl 7.5 用半量）；血液透析后补充 125–350 mg',
        ],
      ],
      source: '加巴喷丁说明书（FDA）',
    },
    {
      code: 'pregabalin',
      label: '普瑞巴林',
      headline: '普瑞巴林：CrCl <60 减半，依次递减',
      rows: [
        ['CrCl ≥60', '150–600 mg/日，分 2–3 次'],
        ['CrCl 30–59', '75–300 mg/日，分 2–3 次'],
        ['CrCl 15–29', '25–150 mg/日，分 1–2 次'],
        ['CrCl <15/透析', '25–75 mg/日，1 次；血液透析后按日剂量补充 25–150 mg'],
      ],
      source: '普瑞巴林说明书（FDA、EMA）',
    },
    {
      code: 'nitrofurantoin',
      label: '呋喃妥因',
      headline: '呋喃妥因：CrCl <30 避免使用',
      rows: [
        [
          '阈值',
          '<30 mL/min 避免；≥30 mL/min 者可短疗程用于下尿路感染（AGS Beers）；FDA 说明书 <60 mL/min 即禁用，英国 eGFR <45 一般不用',
        ],
        ['原因', '肾功能减退时尿药浓度不足，周围神经病与肺毒性增加；任何肾功能下都不用于肾盂肾炎'],
      ],
      source: 'AGS Beers 标准 2023；MHRA 药物安全通告 2014；呋喃妥因说明书（FDA）',
    },
    {
      code: 'tmpsmx',
      label: '复方磺胺甲噁唑',
      headline: '复方磺胺甲噁唑：CrCl 15–30 减半，<15 不推荐',
      rows: [
        ['CrCl >30', '常规剂量'],
        ['CrCl 15–30', '常规剂量的一半'],
        ['CrCl <15', '不推荐'],
        ['监测', '血钾与肌酐；合用 ACEI/ARB、螺内酯者高钾风险明显升高，用药数日内复查血钾'],
      ],
      source: '复方磺胺甲噁唑说明书；AGS Beers 标准 2023',
    },
    {
      code: 'allopurinol',
      label: '别嘌醇',
      headline: '别嘌醇：低剂量起始，按血尿酸缓慢加量',
      rows: [
        ['剂量', '起始 ≤100 mg/日，CKD ≥3 期更低（≤50 mg/日）；每 2–5 周加量至血尿酸达标，CKD 患者亦可超过 300 mg/日'],
        ['超敏反应', '汉族等高危人群起始前查 HLA-B*5801，阳性不用；出现皮疹立即停药'],
      ],
      source: 'ACR 痛风管理指南 2020',
    },
    {
      code: 'nsaid',
      label: 'NSAIDs(非甾体抗炎药)',
      headline: 'NSAIDs：GFR <30 避免，<60 不长期用',
      rows: [
        ['GFR 30–59', '不建议长期使用；短期用最低有效剂量并复查肌酐、血钾'],
        ['GFR <30', '避免使用'],
        ['三重打击', '避免与 ACEI/ARB 加利尿剂同用；脱水、心衰、肝硬化时易致急性肾损伤'],
      ],
      source: 'KDIGO CKD 指南 2012；AGS Beers 标准 2023',
    },
    {
      code: 'digoxin',
      label: '地高辛',
      headline: '地高辛：肾功能减退时减量并测血药浓度',
      rows: [
        ['维持量', '肾功能减退、>70 岁或低体重者 0.125 mg 每日或隔日 1 次'],
        ['目标浓度', '心衰 0.5–0.9 ng/mL，服药后 ≥6 h 采血；肾功能减退时 2–3 周才达稳态'],
        ['中毒', '低钾、低镁、高钙增加毒性；血液透析不能有效清除'],
      ],
      source: 'AHA/ACC/HFSA 心衰指南 2022；地高辛说明书',
    },
  ],
  interpret: topic =>
    `依据：${topic.source}。本表为常用经肾清除药物的剂量调整要点速查，并非穷尽，阈值随说明书更新。具体剂量以最新药品说明书与本院方案为准并个体化；所用肾功能指标（CrCl 按 Cockcroft-Gault，eGFR 按 CKD-EPI）应与该药说明书所据药代研究一致。供执业医师参考。`,
  note: '常用经肾清除药物的剂量调整要点速查(13 种)，非穷尽、阈值随说明书更新；以最新药品说明书为准，供执业医师参考。',
});

const hepaticAdjust = referenceCard({
  key: 'hepatic_adjust',
  name: '肝功能用药调整要点',
  short: '肝功能调整',
  icon: '💊',
  group: '用药安全',
  desc: '肝功能不全(Child-Pugh)时常见药物的调整与避免要点；按类别速查，以说明书为准。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'principle',
      label: '总原则',
      headline: '按 Child-Pugh 分级，低量起始、慢加量',
      rows: [
        ['分级', 'A 级多可常规或略减；B 级经肝代谢药减量；C 级尽量避免，必须用时取最低量并密切监测'],
        ['首过效应', '高肝提取率药物（普萘洛尔、吗啡、咪达唑仑等）口服生物利用度明显升高，口服剂量须大减'],
        ['低白蛋白', '苯妥英、丙戊酸、华法林等高蛋白结合药游离浓度升高，总浓度会低估暴露量'],
        ['肾功能', '肝硬化者肌酐偏低，估算 GFR 偏高；经肾清除药物也要留余地'],
      ],
      source: 'FDA 肝功能不全药代动力学研究指南 2003',
    },
    {
      code: 'analgesic',
      label: '镇痛药',
      headline: '首选低量对乙酰氨基酚，避免 NSAIDs',
      rows: [
        ['对乙酰氨基酚', '肝硬化者每日 ≤2 g，分次服；持续饮酒、营养不良者更低'],
        ['NSAIDs', '避免：可致肾损伤、消化道出血、利尿剂抵抗'],
        ['阿片类', '必要时小剂量氢吗啡酮或芬太尼，延长间隔并预防便秘；避免可待因与曲马多'],
      ],
      source: 'AASLD 失代偿期肝硬化姑息与对症治疗指导 2022',
    },
    {
      code: 'sedative',
      label: '镇静/抗癫痫',
      headline: '有肝性脑病者避免苯二氮䓬类',
      rows: [
        ['苯二氮䓬类', '可诱发肝性脑病；必须用时选劳拉西泮、奥沙西泮（仅经葡萄糖醛酸结合），减量'],
        ['抗癫痫药', '丙戊酸在明显肝病时禁用；可选左乙拉西坦、加巴喷丁，按肾功能调整'],
        ['镇静麻醉药', '咪达唑仑作用延长；右美托咪定须减量；丙泊酚滴定使用'],
      ],
      source: 'AASLD/EASL 肝性脑病指南 2014；药品说明书',
    },
    {
      code: 'antimicrobial',
      label: '抗菌药',
      headline: '部分抗菌药按 Child-Pugh 减量',
      rows: [
        [
          '须减量',
          '伏立康唑 A、B 级负荷量不变、维持量减半；卡泊芬净 B 级 70 mg 后 35 mg/日；替加环素 C 级 100 mg 后 25 mg q12h；甲硝唑 C 级减半',
        ],
        ['抗结核药', '异烟肼、利福平、吡嗪酰胺有肝毒性；ALT ≥3 倍上限伴症状，或 ≥5 倍上限，停用肝毒性药物'],
        [
          '多无需调整',
          '多数 β-内酰胺类；头孢曲松在肝肾功能均严重不全时每日 ≤2 g；氨基糖苷在肝硬化时肾毒性增加，避免使用',
        ],
      ],
      source: '药品说明书；ATS 抗结核药肝毒性声明 2006',
    },
    {
      code: 'cardio',
      label: '心血管/降脂',
      headline: '他汀限量，DOAC 看分级，腹水避免 ACEI/ARB',
      rows: [
        ['他汀', '代偿期可用；B、C 级降低剂量（辛伐他汀 ≤20 mg/日）并监测肌肉与肝毒性；C 级获益未证实'],
        ['β 受体阻滞剂', '低剂量起始；腹水患者收缩压 <90 mmHg 或有肝肾综合征时减量或停用'],
        ['口服抗凝药', 'C 级不用 DOAC；B 级禁用利伐沙班，慎用阿哌沙班、达比加群、依度沙班'],
        ['ACEI/ARB', '腹水患者避免，可致低血压与肾衰竭'],
      ],
      source: 'Baveno VII 门脉高压共识 2022；EHRA 房颤 NOAC 实践指南 2021；EASL 失代偿期肝硬化指南 2018',
    },
    {
      code: 'other',
      label: '其他高风险',
      headline: '二甲双胍、PPI 与肝毒性药物',
      rows: [
        ['二甲双胍', '失代偿期肝硬化不用，尤其合并肾功能不全或持续饮酒（乳酸酸中毒）'],
        ['质子泵抑制剂', '仅限明确指征，长期使用增加自发性腹膜炎与肝性脑病风险'],
        ['肝毒性药物', '甲氨蝶呤、来氟米特、波生坦在中重度肝病时禁用'],
      ],
      source: 'EASL/EASD/EASO 代谢相关脂肪性肝病指南 2024；EASL 失代偿期肝硬化指南 2018；药品说明书',
    },
  ],
  interpret: topic =>
    `依据：${topic.source}。肝功能不全个体差异大，没有定量公式，须按 Child-Pugh 分级与药品说明书的肝功能建议调整，并监测肝酶、胆红素、INR 与肝性脑病。本表只列常见要点，并非穷尽，以最新药品说明书为准，供执业医师参考。`,
  note: '肝功能不全(Child-Pugh)常见药物调整/避免要点速查，非穷尽；以最新药品说明书为准，供执业医师参考。',
});

export const ORGAN_IMPAIRMENT: readonly ClinicalTool[] = [renalAdjust, hepaticAdjust];
