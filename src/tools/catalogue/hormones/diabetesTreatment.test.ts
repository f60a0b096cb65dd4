import { testing } from '#/tools/kit/testing';
import { DIABETES_TREATMENT } from './diabetesTreatment';

const { cases } = testing(DIABETES_TREATMENT);

cases('t2dm_path', [
  ['', '二联个体化', 'info', '合并症：无'],
  ['ascvd=1 egfr=20', 'GLP-1RA 或 SGLT2i', 'warn', '禁用二甲双胍'],
  ['ckd=1 egfr=19.9', 'GLP-1RA', 'warn', '不新起始'],
  ['ckd=1 egfr=20', '优先 SGLT2i', 'warn'],
  ['ckd=1', '优先 SGLT2i', 'warn', '注意：未填 eGFR：<45 二甲双胍减量，<30 禁用；<20 不新起始 SGLT2i'],
  ['*=0 hf=1', '优先 SGLT2i', 'warn', /SGLT2i\n合并症：心衰/],
  ['hf=1 ckd=1 egfr=27', '优先 SGLT2i', 'warn', '禁用二甲双胍', '降糖作用很弱'],
  ['*=0 ascvd=1 egfr=15', 'GLP-1RA 或 SGLT2i', 'warn', '<20 不新起始'],
  ['*=0 egfr=29', '二联个体化', 'warn', '是否合并 CKD'],
  ['egfr=33', '二联个体化', 'warn', '二甲双胍减半'],
  ['*=1 egfr=45', '优先 SGLT2i', 'warn', '合并症：ASCVD/高危、心衰、CKD', /无禁忌保留）\n/],
]);

const ATYPICAL = '未达 DKA/HHS 典型标准，请结合临床复核';
const HYPEROSMOLAR = '按高血糖危象处理（血糖与渗透压达 HHS 水平）';
const OSMOLALITY_MISSING = '疑似 HHS：先算有效渗透压';
const NO_KETOSIS = '酸中毒而酮体不高：先查病因';
const WITH_GLUCOSE = '注意：血糖 <13.9 mmol/L：胰岛素开始时即同时输 5–10% 葡萄糖';
const FOR_HHS = '胰岛素：先补液补钾，再用 0.05 U/kg/h';

cases('dka_hhs', [
  ['glucose=1.8 ketone=1 ph=7.2', '低血糖', 'high', /注意：低血糖：立即补葡萄糖，不用胰岛素\n血糖 <2.8/],
  [
    'glucose=3.8 ketone=1 ph=7.1',
    '酮症酸中毒，血糖不高：按 DKA 处理',
    'high',
    /：低血糖：立即补葡萄糖，不用胰岛素\n注意：酮症伴酸中毒.*\n补液.*\n补钾/,
  ],
  [
    'glucose=12 ketone=1 ph=7.1',
    '糖尿病酮症酸中毒（DKA，中度）',
    'high',
    WITH_GLUCOSE,
    /胰岛素：先查血钾，≥3.5 mmol\/L 才用；成人静脉 0.1 U\/kg\/h\n/,
  ],
  ['glucose=13.9 ketone=1 ph=7.1', '糖尿病酮症酸中毒（DKA，中度）', 'high', /^判定.*\n补液/],
  ['glucose=11.1 ketone=1 ph=7.1', '酮症酸中毒，血糖不高：按 DKA 处理', 'high', WITH_GLUCOSE, '正常血糖性 DKA'],
  ['glucose=14 ketone=1 hco3=15', '糖尿病酮症酸中毒（DKA，轻度）', 'warn'],
  ['glucose=14 ketone=1 ph=7.2', '糖尿病酮症酸中毒（DKA，中度）', 'high'],
  ['glucose=20 ketone=1 ph=7.26 hco3=9', '糖尿病酮症酸中毒（DKA，重度）', 'high'],
  ['glucose=14 ketone=1 ph=7.3', '糖尿病酮症（无酸中毒）', 'warn'],
  ['glucose=35 ketone=1 hco3=16', 'DKA 合并高渗（混合型）', 'high'],
  ['glucose=35 osm=330 ketone=0 ph=7.35', '高血糖高渗状态（HHS）', 'high', FOR_HHS],
  [
    'glucose=35 ketone=1 ph=6.9 osm=289',
    '糖尿病酮症酸中毒（DKA，重度）',
    'high',
    '0.9% 氯化钠',
    '0.1 U/kg/h',
    '血钾 <3.5',
  ],
  ['glucose=35 ketone=1 ph=6.9 osm=301', 'DKA 合并高渗（混合型）', 'high'],
  ['glucose=25 ketone=1 ph=7.2 osm=321', 'DKA 合并高渗（混合型）', 'high'],
  ['glucose=48 ketone=0 ph=7.35', OSMOLALITY_MISSING, 'high', '若为 mg/dL，则是低血糖', '不能排除 HHS', FOR_HHS],
  ['glucose=40 ketone=0 ph=7.05', OSMOLALITY_MISSING, 'high', /不能排除 HHS.*\n注意：酸中毒而酮体阴性/],
  ['glucose=40 ketone=1', OSMOLALITY_MISSING, 'high', /不能排除 HHS.*\n注意：未填 pH/],
  ['glucose=45 osm=318 ketone=0 ph=7.35', HYPEROSMOLAR, 'high', '2024 共识或 JBDS', FOR_HHS],
  ['glucose=31 osm=355 ketone=0 ph=7.35', HYPEROSMOLAR, 'high', '2024 共识或 JBDS'],
  ['glucose=35 ketone=0 ph=7.35', OSMOLALITY_MISSING, 'high', '若为 mg/dL，则是低血糖'],
  ['glucose=35 ketone=1 ph=7.1', 'DKA 合并高渗（混合型）', 'high', /^判定.*\n补液/],
  ['glucose=35 osm=300 ketone=0 ph=7.35', ATYPICAL, 'warn', /^判定.*\n注意：血糖 ≥30 mmol\/L：虽未达标准.*\n诊断要点/],
  ['glucose=18 hco3=24 ketone=0 ph=7.38', ATYPICAL, 'info', /\n诊断要点.*\n依据/],
  ['glucose=5 ketone=1 ph=7.38', ATYPICAL, 'info', /\n诊断要点.*\n依据/],
  ['glucose=31 osm=319 ketone=0 ph=7.35', ATYPICAL, 'warn', '也应补液、降糖'],
  ['glucose=6 ketone=0 ph=7.05', NO_KETOSIS, 'high', /\n补液.*\n补钾/],
  ['glucose=26 ketone=0 ph=7.05 hco3=7', NO_KETOSIS, 'high', '酸中毒而酮体阴性', '胰岛素：证实酮症后再用'],
  ['glucose=26 ketone=0 ph=7.25 hco3=15', NO_KETOSIS, 'warn', '酸中毒而酮体阴性'],
  ['glucose=45 osm=350 ketone=0 ph=7.2', HYPEROSMOLAR, 'high', '已达 HHS 水平'],
  ['glucose=28 ketone=1', '酮症：先查血气排除 DKA', 'warn', '尚不能排除酸中毒'],
  ['ph=7.1', { error: '请填写血糖(mmol/L)' }],
]);

cases('hypoglycemia', [
  ['conscious=awake iv_access=1', '口服速效碳水', 'warn'],
  ['conscious=impaired iv_access=1', '静脉葡萄糖（成人 D50）', 'high', '儿童只用 10% 葡萄糖', '本例已有静脉通路'],
  ['conscious=impaired', '胰高血糖素 IM/SC', 'high', '若能建立静脉通路'],
  ['iv_access=1', { error: '请选择意识/吞咽状态' }],
]);
