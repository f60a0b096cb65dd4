import { yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const ipi = pointScore({
  key: 'ipi',
  name: 'IPI 国际预后指数（弥漫大 B）',
  short: 'IPI',
  icon: '🧫',
  group: '肿瘤与功能状态',
  desc: '弥漫大 B 细胞淋巴瘤（DLBCL）国际预后指数，5 项各 1 分预测预后分组。',
  inputs: [
    yesNo('age', '年龄 >60 岁'),
    yesNo('stage', 'Ann Arbor III–IV 期'),
    yesNo('ecog', 'ECOG 体能状态 ≥2'),
    yesNo('ldh', 'LDH 高于正常'),
    yesNo('extranodal', '结外受累 >1 处'),
  ],
  primary: 'IPI 评分',
  unit: '/5',
  bands: [
    { from: 4, level: 'high', text: '高危' },
    { from: 3, level: 'warn', text: '高中危' },
    { from: 2, level: 'info', text: '低中危' },
    { from: -Infinity, level: 'ok', text: '低危' },
  ],
  lines: (_, { text }) => [line('危险分组', text)],
  interpret:
    '0–1 低危、2 低中危、3 高中危、4–5 高危，分值越高 5 年总生存越低。年轻患者可用年龄校正 aaIPI（仅分期/LDH/ECOG），利妥昔单抗时代可参考 R-IPI/NCCN-IPI。 用于预后分层。',
  note: '供执业医师参考；用于初诊 DLBCL 的预后分层。',
});

const flipi = pointScore({
  key: 'flipi',
  name: 'FLIPI 滤泡淋巴瘤国际预后指数',
  short: 'FLIPI',
  icon: '🧫',
  group: '肿瘤与功能状态',
  desc: '滤泡性淋巴瘤的国际预后指数，5 项各 1 分预测预后分组。',
  inputs: [
    yesNo('age', '年龄 ≥60 岁'),
    yesNo('stage', 'Ann Arbor III–IV 期'),
    yesNo('hb', '血红蛋白 <120 g/L'),
    yesNo('nodal', '受累淋巴结区 >4 个'),
    yesNo('ldh', 'LDH 高于正常'),
  ],
  primary: 'FLIPI 评分',
  unit: '/5',
  bands: [
    { from: 3, level: 'high', text: '高危' },
    { from: 2, level: 'warn', text: '中危' },
    { from: -Infinity, level: 'ok', text: '低危' },
  ],
  lines: (_, { text }) => [line('危险分组', text)],
  interpret:
    '0–1 低危、2 中危、≥3 高危，分值越高总生存越差。要素：年龄≥60、III–IV 期、Hb<120 g/L、受累淋巴结区>4、LDH 升高。另有 FLIPI-2（含 β2-微球蛋白、骨髓受累、最大淋巴结、Hb）可参考。',
  note: '供执业医师参考；用于初诊滤泡性淋巴瘤的预后分层。',
});

export const LYMPHOMA_PROGNOSIS: readonly ClinicalTool[] = [ipi, flipi];
