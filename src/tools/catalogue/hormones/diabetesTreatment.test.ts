import { testing } from '#/tools/kit/testing';
import { DIABETES_TREATMENT } from './diabetesTreatment';

const { cases } = testing(DIABETES_TREATMENT);

cases('t2dm_path', [
  ['', '二联个体化', 'info', '合并症：无'],
  ['ascvd=1 egfr=20', 'GLP-1RA 或 SGLT2i', 'warn', '禁用二甲双胍'],
  ['ckd=1 egfr=29', 'GLP-1RA', 'warn'],
  ['*=1 egfr=30', '优先 SGLT2i', 'warn', '合并症：ASCVD/高危、心衰、CKD', /无禁忌保留）\n/],
]);

cases('dka_hhs', [
  ['glucose=14 ketone=1 hco3=15', '糖尿病酮症酸中毒（DKA，轻度）', 'warn'],
  ['glucose=14 ketone=1 ph=7.2', '糖尿病酮症酸中毒（DKA，中度）', 'high'],
  ['glucose=20 ketone=1 ph=7.26 hco3=9', '糖尿病酮症酸中毒（DKA，重度）', 'high'],
  ['glucose=14 ketone=1 ph=7.3', '糖尿病酮症（无酸中毒）', 'warn'],
  ['glucose=35 ketone=1 hco3=16', 'DKA 合并高渗（混合型）', 'high'],
  ['glucose=35 osm=330 ketone=0 ph=7.35', '高血糖高渗状态（HHS）', 'high'],
  ['glucose=35 ketone=0 ph=7.35', '未达 DKA/HHS 典型标准，请结合临床复核', 'info'],
  ['glucose=45 osm=350 ketone=0 ph=7.2', '未达 DKA/HHS 典型标准，请结合临床复核', 'high', '已达 HHS 水平'],
  ['glucose=11 ketone=1 ph=7.1', '未达 DKA/HHS 典型标准，请结合临床复核', 'high', '正常血糖性 DKA'],
  ['glucose=28 ketone=1', '糖尿病酮症（无酸中毒）', 'warn', '尚不能排除酸中毒'],
  ['ph=7.1', { error: '请填写血糖(mmol/L)' }],
]);

cases('hypoglycemia', [
  ['conscious=awake iv_access=1', '口服速效碳水', 'warn'],
  ['conscious=impaired iv_access=1', '静脉葡萄糖（D50）', 'high', '本例已有静脉通路'],
  ['conscious=impaired', '胰高血糖素 IM/SC', 'high', '若能建立静脉通路'],
  ['iv_access=1', { error: '请选择意识/吞咽状态' }],
]);
