import { testing } from '#/tools/kit/testing';
import { DIABETES_TREATMENT } from './diabetesTreatment';

const { cases } = testing(DIABETES_TREATMENT);

cases('t2dm_path', [
  ['', '二联个体化', 'info', '合并症：无'],
  ['ascvd=1 egfr=20', 'GLP-1RA 或 SGLT2i', 'warn', '禁用二甲双胍'],
  ['ckd=1 egfr=19.9', 'GLP-1RA', 'warn', '不新起始'],
  ['ckd=1 egfr=20', '优先 SGLT2i', 'warn'],
  ['hf=1 ckd=1 egfr=27', '优先 SGLT2i', 'warn', '禁用二甲双胍', '降糖作用很弱'],
  ['*=0 ascvd=1 egfr=15', 'GLP-1RA 或 SGLT2i', 'warn', '注意：eGFR<30 禁用二甲双胍，<20 不新起始'],
  ['*=0 egfr=29', '二联个体化', 'warn', '是否合并 CKD'],
  ['egfr=33', '二联个体化', 'info', '二甲双胍减半'],
  ['*=1 egfr=45', '优先 SGLT2i', 'warn', '合并症：ASCVD/高危、心衰、CKD', /无禁忌保留）\n/],
]);

const ATYPICAL = '未达 DKA/HHS 典型标准，请结合临床复核';

cases('dka_hhs', [
  ['glucose=14 ketone=1 hco3=15', '糖尿病酮症酸中毒（DKA，轻度）', 'warn'],
  ['glucose=14 ketone=1 ph=7.2', '糖尿病酮症酸中毒（DKA，中度）', 'high'],
  ['glucose=20 ketone=1 ph=7.26 hco3=9', '糖尿病酮症酸中毒（DKA，重度）', 'high'],
  ['glucose=14 ketone=1 ph=7.3', '糖尿病酮症（无酸中毒）', 'warn'],
  ['glucose=35 ketone=1 hco3=16', 'DKA 合并高渗（混合型）', 'high'],
  ['glucose=35 osm=330 ketone=0 ph=7.35', '高血糖高渗状态（HHS）', 'high'],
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
  ['glucose=48 ketone=0 ph=7.35', ATYPICAL, 'high', /^急症待排：/, '不能排除 HHS'],
  ['glucose=40 ketone=0 ph=7.05', ATYPICAL, 'high', /不能排除 HHS.*\n注意：酸中毒而酮体阴性/],
  ['glucose=40 ketone=1', '糖尿病酮症（无酸中毒）', 'high', /不能排除 HHS.*\n注意：未填 pH/],
  ['glucose=45 osm=318 ketone=0 ph=7.35', ATYPICAL, 'high', /^按高血糖危象处理：/, '2024 共识或 JBDS'],
  ['glucose=31 osm=355 ketone=0 ph=7.35', ATYPICAL, 'high', '2024 共识或 JBDS'],
  ['glucose=35 osm=300 ketone=0 ph=7.35', ATYPICAL, 'info', /^判定：/],
  ['glucose=31 osm=319 ketone=0 ph=7.35', ATYPICAL, 'info'],
  ['glucose=26 ketone=0 ph=7.05 hco3=7', ATYPICAL, 'high', '酸中毒而酮体阴性'],
  ['glucose=26 ketone=0 ph=7.25 hco3=15', ATYPICAL, 'warn', '酸中毒而酮体阴性'],
  ['glucose=45 osm=350 ketone=0 ph=7.2', ATYPICAL, 'high', '已达 HHS 水平'],
  ['glucose=11 ketone=1 ph=7.1', ATYPICAL, 'high', '正常血糖性 DKA'],
  ['glucose=28 ketone=1', '糖尿病酮症（无酸中毒）', 'warn', '尚不能排除酸中毒'],
  ['ph=7.1', { error: '请填写血糖(mmol/L)' }],
]);

cases('hypoglycemia', [
  ['conscious=awake iv_access=1', '口服速效碳水', 'warn'],
  ['conscious=impaired iv_access=1', '静脉葡萄糖（D50）', 'high', '本例已有静脉通路'],
  ['conscious=impaired', '胰高血糖素 IM/SC', 'high', '若能建立静脉通路'],
  ['iv_access=1', { error: '请选择意识/吞咽状态' }],
]);
