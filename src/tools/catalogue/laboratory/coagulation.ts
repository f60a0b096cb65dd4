import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/** Sources: ISTH 2001 for overt DIC. */
const coagInterpret = referenceCard({
  key: 'coag_interpret',
  name: '凝血功能解读',
  short: '凝血解读',
  icon: '🩸',
  group: '检验解读',
  desc: 'PT/aPTT 组合判读、混合试验、DIC 与血小板要点。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '解读',
  topics: [
    {
      code: 'patterns',
      label: 'PT/aPTT 组合',
      headline: 'PT 看外源，aPTT 看内源，同时延长看共同途径',
      rows: [
        ['仅 PT 延长', '华法林、早期维生素 K 缺乏、早期肝病、Ⅶ 因子缺乏'],
        [
          '仅 aPTT 延长',
          '肝素、血友病（Ⅷ、Ⅸ 因子）、Ⅺ 因子缺乏、部分血管性血友病、获得性 Ⅷ 因子抑制物；狼疮抗凝物倾向血栓，Ⅻ 因子缺乏不出血',
        ],
        [
          '两者均延长',
          'DIC、重度肝病、重度维生素 K 缺乏或华法林过量、直接口服抗凝药、大量输液稀释、Ⅹ、Ⅴ、Ⅱ 因子或纤维蛋白原缺乏',
        ],
        [
          '两者正常仍出血',
          '血小板数量或功能异常、血管性血友病、ⅩⅢ 因子缺乏、纤溶亢进、血管因素；低分子肝素等用药也可不延长',
        ],
      ],
    },
    {
      code: 'mixing',
      label: '混合试验',
      headline: '纠正为因子缺乏，不纠正为抑制物',
      rows: [
        ['纠正', '与正常血浆 1:1 混合后恢复正常：凝血因子缺乏，按途径测单个因子活性'],
        [
          '不纠正',
          '混合后仍延长：存在抑制物，如狼疮抗凝物、特异性因子抑制物，或标本含肝素、直接口服抗凝药（先排除）；Ⅷ 因子抑制物可即刻纠正，37 ℃ 孵育 1–2 h 后再延长',
        ],
      ],
    },
    {
      code: 'other',
      label: 'DIC/血小板',
      headline: 'DIC 看组合与动态：ISTH ≥5 分为显性',
      rows: [
        [
          'DIC',
          '有基础病时血小板↓、PT 延长、纤维蛋白原↓、D-二聚体明显↑；用「DIC 评分」，≥5 分符合显性 DIC，未达者 1–2 天内复评',
        ],
        ['血小板', 'PT 与 aPTT 不反映血小板；<50 ×10⁹/L 时手术与创伤出血风险增加，病因见「血小板减少」'],
      ],
    },
  ],
  interpret: `PT 反映外源与共同途径，aPTT 反映内源与共同途径；混合试验区分因子缺乏与抑制物。结果须与血小板、纤维蛋白原、D-二聚体、用药史和实际出血表现一起判读。${NOTICE_REFERENCE_ONLY}`,
  note: 'PT/aPTT 组合 + 混合试验 + DIC/血小板解读;结合临床出血表现,供执业医师参考。',
});

/**
 * Sources: AABB 2015 (transfusion), ISTH 2020 (TTP), ASH 2018 (HIT), international consensus 2019 (ITP emergencies).
 */
const thrombocytopenia = referenceCard({
  key: 'thrombocytopenia',
  name: '血小板减少鉴别',
  short: '血小板减少',
  icon: '🩸',
  group: '检验解读',
  desc: '血小板减少的程度与出血风险、机制分类、鉴别要点与紧急情况(TTP/HIT/DIC)速查。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'severity',
      label: '程度与风险',
      headline: '<10 ×10⁹/L 有自发性严重出血风险',
      rows: [
        ['≥50 ×10⁹/L', '一般无自发出血，多数手术可行；神经外科与眼底手术通常要求 ≥100 ×10⁹/L'],
        ['20–49 ×10⁹/L', '创伤或操作后出血增多；大手术前通常提至 ≥50 ×10⁹/L'],
        ['10–19 ×10⁹/L', '可有皮肤黏膜出血；合并发热、感染、凝血异常或抗凝药时风险更高'],
        ['<10 ×10⁹/L', '自发性严重出血（含颅内）风险；骨髓生成不足者预防性输注血小板（AABB 2015）'],
      ],
    },
    {
      code: 'mechanism',
      label: '机制分类',
      headline: '先排除假性，再分生成、破坏、分布、稀释',
      rows: [
        ['假性', 'EDTA 依赖性聚集、采血凝块、巨大血小板漏计；涂片见聚集，换枸橼酸钠管复测'],
        ['生成减少', '化疗、酒精、病毒感染、维生素 B₁₂ 或叶酸缺乏、再生障碍、白血病与骨髓浸润'],
        ['破坏或消耗增加', '免疫性（ITP、药物、HIT、狼疮）与非免疫性（DIC、TTP、HUS、HELLP 综合征、脓毒症）'],
        ['分布异常', '肝硬化门脉高压、脾大；多 >30–50 ×10⁹/L，很少单独引起严重出血'],
        ['稀释', '大量输液或大量输注红细胞后；按大量输血方案补充'],
      ],
    },
    {
      code: 'workup',
      label: '鉴别要点',
      headline: '涂片、用药、凝血、溶血四步',
      rows: [
        ['血涂片', '看聚集（假性）、破碎红细胞（微血管病）、原始细胞（白血病）、巨大血小板'],
        ['是否孤立', '仅血小板减少且一般情况好，多为 ITP 或药物性；伴贫血或白细胞异常者查骨髓'],
        ['药物与肝素', '近 2 周新用药（抗菌药、抗惊厥药、糖蛋白 Ⅱb/Ⅲa 抑制剂等）；近期用过肝素者用「4Ts」评估'],
        [
          '凝血与溶血',
          'PT、纤维蛋白原、D-二聚体异常指向 DIC；凝血正常而 LDH↑、破碎红细胞指向 TTP/HUS；另查肝功能、HIV、丙肝',
        ],
      ],
    },
    {
      code: 'urgent',
      label: '紧急情况',
      headline: 'TTP、HIT、DIC 与严重出血须即刻处理',
      level: 'warn',
      rows: [
        [
          'TTP',
          '血小板减少加微血管病性溶血而无其他解释即应怀疑；「PLASMIC」6–7 分为高危，留 ADAMTS13 标本后立即血浆置换加糖皮质激素，不等结果；无危及生命的出血不输血小板',
        ],
        [
          'HIT',
          '肝素后 5–10 天血小板下降 >50%（近 100 天内用过者可在 24 h 内）；「4Ts」≥4 分即停一切肝素（含冲管），改非肝素抗凝药并送抗体；急性期不用华法林',
        ],
        ['DIC', '治疗原发病；有活动性出血时血小板维持 ≥50 ×10⁹/L、纤维蛋白原 ≥1.5 g/L；用「DIC 评分」动态评估'],
        [
          'ITP 严重出血',
          '颅内或危及生命的出血：输注血小板，同时静脉免疫球蛋白（1 g/kg）与大剂量糖皮质激素，急请血液科',
        ],
      ],
    },
  ],
  interpret:
    '先排除假性血小板减少（涂片、枸橼酸钠管复测），再定机制：是否孤立、涂片形态、用药与肝素史、凝血与溶血指标。务必识别 TTP、HIT 与 DIC，这三者的处理各不相同且不能等待。本工具供执业医师参考，不替代血液科评估。',
  note: '血小板减少程度/机制/鉴别与急症(TTP/HIT/DIC)速查；先排假性、警惕 TMA，供执业医师参考。',
});

export const LAB_COAGULATION: readonly ClinicalTool[] = [coagInterpret, thrombocytopenia];
