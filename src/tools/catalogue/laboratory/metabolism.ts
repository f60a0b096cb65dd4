import { DIABETES_LDL_TARGETS } from '#/tools/kit/lipidTargets';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/** Sources: ATA 2017 for pregnancy, ETA 2013 and 2015 for subclinical disease. */
const tftPattern = referenceCard({
  key: 'tft_pattern',
  name: '甲状腺功能解读',
  short: '甲功解读',
  icon: '🦋',
  group: '检验解读',
  desc: 'TSH/FT4/FT3 常见组合的判读:原发/亚临床/中枢/病态甲状腺与妊娠注意。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '解读',
  topics: [
    {
      code: 'patterns',
      label: '常见组合',
      headline: '先看 TSH，再看 FT4',
      rows: [
        ['TSH↑ FT4↓', '原发性甲减'],
        ['TSH↑ FT4 正常', '亚临床甲减；2–3 个月后复查 TSH 并加测 TPOAb，TSH ≥10 mU/L 者多建议治疗'],
        ['TSH↓ FT4 或 FT3↑', '甲状腺毒症：Graves 病、毒性结节、甲状腺炎、外源性甲状腺激素'],
        ['TSH↓ FT4、FT3 正常', '亚临床甲亢；TSH <0.1 mU/L 者房颤与骨量丢失风险更高，也见于早孕与急重症'],
        ['TSH 不高 FT4↓', '中枢性甲减，或急重症时的病态甲状腺；查皮质醇与其他垂体激素'],
      ],
    },
    {
      code: 'primary',
      label: '原发甲减/甲亢',
      headline: '原发病变：TSH 与 FT4 反向变化',
      rows: [
        ['原发甲减', 'TSH↑、FT4↓；TPOAb 阳性支持桥本甲状腺炎；起始治疗见「甲减 LT4 起始」'],
        [
          '原发甲亢',
          'TSH↓、FT4 或 FT3↑；TRAb 阳性支持 Graves 病，阴性者以摄碘率或核素显像区分高功能结节（高）与甲状腺炎（低）；治疗见「甲亢治疗选择」，高热、谵妄、心衰警惕「甲状腺危象」',
        ],
      ],
    },
    {
      code: 'central',
      label: '中枢',
      headline: '中枢性：TSH 与 FT4 不匹配',
      rows: [
        [
          '中枢性甲减',
          'FT4↓ 而 TSH 低、正常或仅轻度升高；先查并补足糖皮质激素再补甲状腺激素，以免诱发肾上腺危象；做垂体磁共振，随访看 FT4 而非 TSH',
        ],
        ['FT4↑ 而 TSH 不低', '先排除检测干扰（生物素、异嗜性抗体）与用药，再考虑 TSH 瘤或甲状腺激素抵抗'],
      ],
    },
    {
      code: 'sick',
      label: '病态甲状腺',
      headline: '急重症：FT3 先降，多不需治疗',
      rows: [
        ['典型改变', 'FT3 降低最早，重症时 FT4 与 TSH 也可降低；恢复期 TSH 可一过性升高，多 <20 mU/L'],
        [
          '处理',
          '无甲状腺病线索者急性期不常规查；异常者病愈后约 6 周复查。TSH >20 mU/L 或测不出时须考虑真正的甲状腺病',
        ],
      ],
    },
    {
      code: 'preg',
      label: '妊娠',
      headline: '妊娠：用孕期特异参考区间',
      rows: [
        [
          '参考区间',
          '优先用本院孕期特异区间；没有时早孕期 TSH 上限可取约 4.0 mU/L（ATA 2017）。已服左甲状腺素者确认妊娠后即须增量',
        ],
        [
          'hCG 影响',
          '早孕期 TSH 可降低、FT4 可轻度升高，多在孕中期恢复；TRAb 阳性、甲状腺肿或突眼支持 Graves 病；禁用核素检查',
        ],
      ],
    },
  ],
  interpret: `先看 TSH，再看它与 FT4 的组合；单项轻度异常先复查。急重症期间的甲状腺功能结果要慎重解读。甲减、甲亢与甲状腺危象的处理有各自的工具。${NOTICE_REFERENCE_ONLY}`,
  note: 'TSH/FT4 组合解读(原发/亚临床/中枢/病态/妊娠);急重症慎查、看组合,供执业医师参考。',
});

/** Source: the Chinese guideline for lipid management of 2023 for ranges, risk tiers and targets. */
const lipidPanel = referenceCard({
  key: 'lipid_panel',
  name: '血脂解读',
  short: '血脂解读',
  icon: '🫀',
  group: '检验解读',
  desc: 'TC/LDL/HDL/TG/非-HDL 参考界值与按 ASCVD 风险的 LDL 目标、高 TG 处理要点。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '血脂',
  topics: [
    {
      code: 'ranges',
      label: '参考界值',
      headline: '参考界值（mmol/L，低危人群一级预防）',
      rows: [
        ['TC', '合适 <5.2，边缘升高 5.2 至 <6.2，升高 ≥6.2'],
        ['LDL-C', '理想 <2.6，合适 <3.4，边缘升高 3.4 至 <4.1，升高 ≥4.1'],
        ['HDL-C 与非-HDL-C', 'HDL-C <1.0 为降低；非-HDL-C 合适 <4.1，边缘升高 4.1 至 <4.9，升高 ≥4.9'],
        ['TG', '合适 <1.7，边缘升高 1.7 至 <2.3，升高 ≥2.3'],
      ],
    },
    {
      code: 'ldl',
      label: 'LDL 目标(按风险)',
      headline: 'LDL-C 目标随 ASCVD 风险而定',
      rows: [
        ['超高危', '<1.4 mmol/L，且较基线降幅 >50%；ASCVD 并有 ≥2 次严重事件，或 1 次严重事件加 ≥2 个高危因素'],
        ['极高危', '<1.8 mmol/L，且较基线降幅 >50%；其余已确诊 ASCVD 者'],
        ['高危与中危', '<2.6 mmol/L；LDL-C ≥4.9 或 TC ≥7.2 mmol/L、≥40 岁的糖尿病患者、CKD 3–4 期直接列为高危'],
        ['低危', '<3.4 mmol/L；分层用「血脂 LDL 目标」'],
        ['糖尿病', DIABETES_LDL_TARGETS],
      ],
    },
    {
      code: 'tg',
      label: '甘油三酯',
      headline: 'TG ≥5.6 mmol/L：先防胰腺炎',
      rows: [
        [
          '1.7 至 <5.6 mmol/L',
          '控制体重、限酒限糖，查继发原因；先使 LDL-C 达标，高危者 TG 仍 ≥2.3 mmol/L 时考虑加用降 TG 药',
        ],
        ['≥5.6 mmol/L', '胰腺炎风险增加：严格低脂饮食、戒酒，用贝特类或高纯度 ω-3 脂肪酸；见「高甘油三酯血症」'],
        ['伴急性腹痛', '立即查脂肪酶；TG ≥11.3 mmol/L，或 5.6–11.3 mmol/L 且血清呈乳糜状，支持高甘油三酯血症性胰腺炎'],
      ],
    },
    {
      code: 'special',
      label: '特殊指标/继发',
      headline: '非-HDL-C、Lp(a)、ApoB 与继发原因',
      rows: [
        ['非-HDL-C', 'TC − HDL-C，目标为 LDL-C 目标 + 0.8 mmol/L；TG 升高或非空腹时更可靠，用「非 HDL」计算'],
        ['Lp(a)', '主要由遗传决定，成人至少测一次；>300 mg/L 时 ASCVD 风险增加'],
        ['ApoB', '反映致动脉粥样硬化颗粒数；高 TG、糖尿病、肥胖时比 LDL-C 更能反映风险'],
        [
          '继发与遗传',
          '查甲减、肾病综合征、胆汁淤积、糖尿病、酒精与药物；LDL-C ≥4.9 mmol/L 须考虑家族性高胆固醇血症并筛查亲属',
        ],
      ],
    },
  ],
  interpret: `LDL-C 目标由 ASCVD 风险决定，没有统一界值；各指南分层不同，以本院采用的指南为准。单位换算：胆固醇 mmol/L × 38.7 ≈ mg/dL，甘油三酯 mmol/L × 88.6 ≈ mg/dL。重度高甘油三酯血症（≥5.6 mmol/L）先以预防胰腺炎为治疗重点。${NOTICE_REFERENCE_ONLY}`,
  note: '血脂参考界值与按 ASCVD 风险的 LDL 目标、高 TG 处理;分层随指南不同,以本院采用指南为准,供执业医师参考。',
});

/** Sources: Society for Endocrinology 2016 for emergencies, KDIGO 2017 for CKD-MBD. */
const calciumPth = referenceCard({
  key: 'calcium_pth',
  name: '钙代谢 / PTH 解读',
  short: '钙/PTH解读',
  icon: '🦴',
  group: '检验解读',
  desc: '高钙/低钙血症按 PTH 的病因分流、评估顺序与 CKD-MBD 模式;先校正白蛋白或测离子钙。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'workup',
      label: '评估顺序',
      headline: '先确认真假，再看 PTH 是否适当',
      rows: [
        ['1 确认', '用「校正钙」按白蛋白校正；重症、酸碱紊乱、输血后直接测离子钙'],
        ['2 同步检查', '同一次采血测钙、磷、镁、肌酐、PTH，加 25-羟维生素 D'],
        ['3 判断 PTH', '高钙时 PTH 应受抑，低钙时 PTH 应升高；“正常”也可能是不适当的'],
      ],
    },
    {
      code: 'hyper',
      label: '高钙血症',
      headline: '高钙：PTH 高查甲旁腺，PTH 低查肿瘤',
      rows: [
        [
          'PTH 升高或正常',
          '原发性甲旁亢最常见，另有三发性甲旁亢、锂剂；钙/肌酐清除率比 <0.01 提示家族性低尿钙性高钙血症，不宜手术',
        ],
        ['PTH 受抑', '恶性肿瘤（PTHrP、骨转移、骨髓瘤）、维生素 D 过量、肉芽肿病、噻嗪类、甲亢、长期制动'],
        [
          '危急',
          '校正钙 >3.5 mmol/L，或伴意识改变、少尿、心律失常：先补生理盐水，再用双膦酸盐等抑制骨吸收，起效前可加降钙素；见「高钙血症」',
        ],
      ],
    },
    {
      code: 'hypo',
      label: '低钙血症',
      headline: '低钙：先查镁，再看 PTH',
      rows: [
        ['PTH 低或正常', '甲状旁腺功能减退（颈部手术后最常见、自身免疫、遗传）；低镁血症抑制 PTH 分泌，须先纠正'],
        ['PTH 升高', '维生素 D 缺乏、慢性肾病、急性胰腺炎、横纹肌溶解、肿瘤溶解、假性甲旁减、骨吸收抑制剂'],
        [
          '危急',
          '手足搐搦、喉痉挛、惊厥、QT 延长：成人 10% 葡萄糖酸钙 10–20 mL 稀释后约 10 分钟静脉注射，心电监护；用地高辛者更慢；同时补镁',
        ],
      ],
    },
    {
      code: 'ckd',
      label: 'CKD-MBD',
      headline: 'CKD-MBD：看钙、磷、PTH 的趋势',
      rows: [
        ['典型模式', '磷↑、钙低或正常、PTH↑、25-羟维生素 D↓；PTH 很高又出现高钙提示三发性甲旁亢'],
        ['目标', '避免高钙，升高的磷向正常范围降低；透析患者 PTH 维持在参考上限的约 2–9 倍（KDIGO 2017）'],
      ],
    },
  ],
  interpret:
    '先用白蛋白校正钙或离子钙确认真性高钙或低钙，再把钙、磷与 PTH 放在一起看，按 PTH 反应是否适当分流病因。低钙合并低镁时先纠正低镁，否则补钙难以见效。本工具供执业医师参考，不替代内分泌评估。',
  note: '高/低钙按 PTH 分流病因、评估顺序与 CKD-MBD；先校正白蛋白/测离子钙、低钙先纠低镁，供执业医师参考。',
});

export const LAB_METABOLISM: readonly ClinicalTool[] = [tftPattern, lipidPanel, calciumPth];
