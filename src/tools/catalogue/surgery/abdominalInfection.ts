import { GUIDELINE_TOOL, graded, items, scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { isMissing, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const mpi = pointScore({
  key: 'mpi',
  name: 'Mannheim 腹膜炎指数（MPI）',
  short: 'MPI 腹膜炎',
  icon: '🦠',
  ...GUIDELINE_TOOL,
  desc: '8 项术中/术前参数预测继发性腹膜炎死亡风险（Mannheim 腹膜炎指数）。',
  inputs: [
    ...items(scored('否（0）', '是（5）'), { age: '年龄 >50 岁', female: '女性' }),
    select('organ', '器官衰竭（肾/肺/休克/肠梗阻麻痹）', scored('无（0）', '有（7）')),
    select('malignancy', '恶性肿瘤', scored('无（0）', '有（4）')),
    select('duration', '术前腹膜炎病程 >24h', scored('否（0）', '是（4）')),
    select('origin', '感染源非结肠源', scored('结肠源（0）', '非结肠源（4）')),
    select('diffuse', '弥漫性（全腹）腹膜炎', scored('局限（0）', '弥漫（6）')),
    select('exudate', '渗出液性质', scored('清亮（0）', '浑浊/脓性（6）', '粪性（12）')),
  ],
  missing: '请完成 8 项',
  primary: 'MPI',
  value: score => `${score} 分`,
  bands: [
    {
      above: 29,
      level: 'high',
      text: '高危',
      advice:
        '高危：积极源头控制（急诊手术清创/引流）、重症监护、广谱抗生素与复苏；必要时采用计划性再剖腹或腹腔开放策略',
    },
    { from: 21, level: 'warn', text: '中危', advice: '中危：及时源头控制 + 抗感染 + 器官支持，密切监护' },
    { from: -Infinity, level: 'info', text: '低危', advice: '低危：标准源头控制与抗感染，常规术后管理' },
  ],
  lines: (score, { text, advice }) => [
    line('分级', `${score} 分（范围 0–47）→ ${text}（<21 低≈0–2.3%、21–29 中≈22%、>29 高≈59% 死亡率）`),
    line('处理方向', advice),
    line(
      '器官衰竭定义',
      '肾：肌酐 >177 μmol/L 或尿量 <20 mL/h；肺：PO₂ <50 或 PCO₂ >50 mmHg；休克（低动力或高动力）；肠梗阻/肠麻痹 >24h 或完全性机械性梗阻',
    ),
    line(
      '说明',
      '用于术前或术中判断继发性腹膜炎的预后；另一常用界值为 ≥26（死亡率 28% 对 4.3%）；宜结合 APACHE II 与乳酸',
    ),
    line('依据', 'Mannheim 腹膜炎指数推导研究（1987）；验证研究（Br J Surg 2006）'),
  ],
  interpret: `年龄 >50 岁、女性、器官衰竭、恶性肿瘤、病程 >24h、非结肠源、弥漫性腹膜炎、渗出液性质 8 项：<21 低危（死亡率约 2%）、21–29 中危（约 22%）、>29 高危（约 59%）。用于决定源头控制与监护的强度。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 Mannheim 腹膜炎指数（1987）；8 项评分，<21 低、21–29 中、>29 高，指导腹膜炎的源头控制与监护，${FOR_PHYSICIANS}`,
});

const SEVERE_CHOLECYSTITIS = {
  level: 'high',
  text: 'III 级（重度）',
  advice: '器官支持 + 紧急胆道引流/胆囊造瘘，待稳定后处理；ICU 管理',
} as const;
const MODERATE_CHOLECYSTITIS = {
  level: 'warn',
  text: 'II 级（中度）',
  advice: '尽早胆囊切除（具备条件由有经验团队）或先经皮胆囊造瘘引流，抗感染',
} as const;
const MILD_CHOLECYSTITIS = {
  level: 'info',
  text: 'I 级（轻度）',
  advice: '抗感染 + 尽早（早期）腹腔镜胆囊切除',
} as const;

const tg18Cholecystitis: ClinicalTool = {
  key: 'tg18_cholecystitis',
  name: '急性胆囊炎严重度分级（Tokyo TG18）',
  short: 'TG18 胆囊炎',
  icon: '🟢',
  ...GUIDELINE_TOOL,
  desc: '依 Tokyo Guidelines 2018 判定急性胆囊炎严重度分级（I/II/III）。',
  inputs: [
    ...items(graded(['无', '有≥1 项']), {
      g3: 'III 级（重）：任一器官功能障碍——循环（需多巴胺≥5 或任何去甲肾上腺素）、神经（意识障碍）、呼吸（PaO₂/FiO₂<300）、肾（少尿或 Cr>2.0mg/dL）、肝（PT-INR>1.5）、血液（血小板<10万）',
      g2: 'II 级（中）：任一——WBC>18000/µL、右上腹可触及压痛包块、病程>72h、显著局部炎症（坏疽性/气肿性胆囊炎、胆囊周围脓肿、肝脓肿、胆汁性腹膜炎）',
    }),
  ],
  compute(v) {
    if (isMissing(v.g3, v.g2)) return { error: '请完成两项评估' };

    const withoutOrganFailure = isYes(v.g2) ? MODERATE_CHOLECYSTITIS : MILD_CHOLECYSTITIS;
    const { level, text, advice } = isYes(v.g3) ? SEVERE_CHOLECYSTITIS : withoutOrganFailure;

    return {
      primary: { label: 'TG18 分级', value: text, unit: '' },
      level,
      lines: [
        line('分级', `${text}（先判 III，再判 II，否则 I）`),
        line('处理方向', advice),
        line(
          '说明',
          '本工具只作严重度分级；诊断依 TG18 诊断标准（局部炎症、全身炎症与影像）。手术时机与方式取决于患者状态、麻醉风险（如 ASA、CCI）及术者的条件',
        ),
        line('依据', 'Tokyo Guidelines 2018 急性胆囊炎诊断标准与严重度分级（J Hepatobiliary Pancreat Sci 2018）'),
      ],
      interpret: `III 级：任一器官功能障碍（循环、神经、呼吸、肾、肝、血液）；II 级：WBC>18000、右上腹可触及压痛包块、病程>72h 或显著局部炎症中任一项；其余为 I 级。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: `依据 TG18（2018）；III 级为器官功能障碍，II 级为显著局部炎症或 WBC>18000 等，其余为 I 级，${FOR_PHYSICIANS}`,
};

export const ABDOMINAL_INFECTION: readonly ClinicalTool[] = [mpi, tg18Cholecystitis];
