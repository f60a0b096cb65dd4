import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/** Sources: EASL 2019 (R factor and Hy's law in drug-induced liver injury), AASLD 2011 (acute liver failure). */
const lftPattern = referenceCard({
  key: 'lft_pattern',
  name: '肝功能解读(模式)',
  short: '肝功能解读',
  icon: '🫀',
  group: '检验解读',
  desc: '肝功能异常的模式判读:R 因子(肝细胞/胆汁淤积)、胆红素、合成功能、孤立异常。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '模式',
  topics: [
    {
      code: 'r',
      label: 'R 因子模式',
      headline: 'R =（ALT ÷ 上限）÷（ALP ÷ 上限）',
      rows: [
        ['R 因子', '取起病时同一份标本，ALT 与 ALP 各除以本院参考上限后相除；用「R 比值」计算'],
        [
          'R ≥5',
          '肝细胞损伤型：病毒性、药物性、自身免疫性肝炎，缺血性肝损伤；酒精性者 AST/ALT 常 >2 且转氨酶多 <300 U/L',
        ],
        ['2 < R < 5', '混合型：多见于药物性肝损伤，也见于部分病毒性肝炎'],
        [
          'R ≤2',
          '胆汁淤积型：先超声看胆管；扩张者为结石、肿瘤等梗阻，不扩张者查抗线粒体抗体、药物、脓毒症与肝浸润性疾病',
        ],
      ],
    },
    {
      code: 'bili',
      label: '胆红素',
      headline: '先分间接与直接胆红素',
      rows: [
        ['间接为主', '直接胆红素占比 <20%：溶血、Gilbert 综合征、无效造血；查网织红细胞、LDH 与结合珠蛋白'],
        ['直接为主', '直接胆红素占比 >50%：肝细胞损伤、肝内胆汁淤积或胆道梗阻；伴发热、腹痛按急性胆管炎急诊评估'],
        [
          '黄疸伴转氨酶升高',
          '药物所致 ALT 或 AST ≥3 倍上限且总胆红素 ≥2 倍上限、无梗阻（Hy 定律）：急性肝衰竭或死亡风险约 10%，立即停用可疑药物',
        ],
      ],
    },
    {
      code: 'synth',
      label: '合成功能',
      headline: '合成功能看 INR 与白蛋白',
      rows: [
        [
          'INR',
          '反映近几日的合成；先排除华法林与维生素 K 缺乏（补维生素 K 后可纠正）。急性肝损伤者 INR ≥1.5 并出现肝性脑病即为急性肝衰竭，尽早联系移植中心',
        ],
        ['白蛋白', '半衰期约 20 天，反映慢性储备；炎症、营养不良、肾病与肠道丢失也降低。肝硬化分级用「Child-Pugh」'],
      ],
    },
    {
      code: 'iso',
      label: '孤立异常',
      headline: '孤立异常：先复查，再定来源',
      rows: [
        ['仅 ALP 升高', '加测 GGT：升高为肝胆来源，正常考虑骨（骨转移、Paget 病、骨折愈合、生长期）或妊娠'],
        ['仅 GGT 升高', '酒精、脂肪肝、苯妥英与利福平等诱导酶的药物；单独升高特异性低'],
        ['仅胆红素升高', '间接为主且无溶血证据多为 Gilbert 综合征，禁食、感染、劳累时加重，无须治疗'],
      ],
    },
  ],
  interpret: `R 因子区分肝细胞损伤与胆汁淤积，决定下一步查血清学还是先做胆道影像。白蛋白与 INR 反映肝脏储备，转氨酶高低不代表储备好坏。Child-Pugh 分级请用同名工具。${NOTICE_REFERENCE_ONLY}`,
  note: '肝功能模式判读(R 因子/胆红素/合成功能/孤立异常);结合影像与血清学,供执业医师参考。',
});

/** Source: the revised Atlanta classification of 2012 for the diagnosis. */
const pancreaticEnzymes = referenceCard({
  key: 'pancreatic_enzymes',
  name: '淀粉酶/脂肪酶解读',
  short: '胰酶解读',
  icon: '🧪',
  group: '检验解读',
  desc: '急性胰腺炎诊断中淀粉酶/脂肪酶的判读(脂肪酶 >3×ULN)、非胰源升高与陷阱。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '胰酶',
  topics: [
    {
      code: 'diagnosis',
      label: '胰腺炎诊断',
      headline: '急性胰腺炎：三项中符合两项',
      rows: [
        ['腹痛', '急性、持续的上腹部剧痛，常向背部放射'],
        ['胰酶', '血脂肪酶或淀粉酶 >3×ULN'],
        ['影像', '增强 CT、磁共振或超声有特征性改变；前两项已符合时不必为诊断早做 CT，评估坏死宜在起病 72 h 后'],
      ],
    },
    {
      code: 'lipase',
      label: '脂肪酶',
      headline: '脂肪酶：首选，升高持续 8–14 天',
      rows: [
        ['时程', '起病 4–8 h 升高，约 24 h 达峰，8–14 天恢复；就诊较晚者仍可检出'],
        ['非胰源升高', '肾功能不全、肠梗阻、肠缺血或穿孔、胆囊炎、糖尿病酮症酸中毒、GLP-1 受体激动剂等药物；多 <3×ULN'],
      ],
    },
    {
      code: 'amylase',
      label: '淀粉酶',
      headline: '淀粉酶：恢复较快，3–7 天转正常',
      rows: [
        ['时程', '起病 6–24 h 升高，约 48 h 达峰，3–7 天恢复；就诊晚者可已正常'],
        [
          '非胰源升高',
          '腮腺炎等唾液腺病、肠梗阻、肠缺血或穿孔、异位妊娠破裂、肾功能不全、酸中毒；持续升高而尿淀粉酶低者考虑巨淀粉酶血症',
        ],
      ],
    },
    {
      code: 'pitfalls',
      label: '陷阱',
      headline: '酶值不定严重度，正常不排除',
      rows: [
        ['不反映严重度', '酶值高低与病情轻重无关，诊断后不必每日复查；严重度用「BISAP」「CTSI」与器官功能判断'],
        ['高甘油三酯血症', '严重高脂血可使淀粉酶假性正常；查脂肪酶，并告知检验科稀释复测'],
        ['酶正常的胰腺炎', '见于就诊过早或过晚、慢性胰腺炎腺泡耗竭；临床高度怀疑者以影像确认'],
      ],
    },
  ],
  interpret: `急性胰腺炎的诊断为三取二：典型腹痛、胰酶 >3×ULN、影像改变。脂肪酶的特异性与持续时间均优于淀粉酶，一般不必两项同测。酶值不用于分级，严重度用 BISAP、CTSI 等评分。${NOTICE_REFERENCE_ONLY}`,
  note: '急性胰腺炎诊断(3 取 2,脂肪酶 >3×ULN)、非胰源升高与陷阱;酶值不定严重度(用评分),供执业医师参考。',
});

export const LAB_LIVER_AND_PANCREAS: readonly ClinicalTool[] = [lftPattern, pancreaticEnzymes];
