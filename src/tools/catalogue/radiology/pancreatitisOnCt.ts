import { GUIDELINE_TOOL, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NOT_PROVEN_MILD = '起病 72 h 内会低估坏死；有器官衰竭者按重症处理';

const ctsi = pointScore({
  key: 'ctsi',
  name: '胰腺炎 CT 严重度指数（CTSI·Balthazar）',
  short: 'CTSI 胰腺炎',
  icon: '🩻',
  ...GUIDELINE_TOOL,
  desc: '依 Balthazar CT 分级与坏死范围计算急性胰腺炎 CT 严重度指数（0–10）。',
  inputs: [
    select(
      'grade',
      'Balthazar CT 分级',
      numberedAnswers([
        'A（0）：胰腺正常',
        'B（1）：胰腺局灶或弥漫增大',
        'C（2）：胰腺及胰周炎症/脂肪条索',
        'D（3）：单个胰周液体积聚',
        'E（4）：≥2 个积聚 或 胰腺/腹膜后积气',
      ]),
    ),
    select('necrosis', '胰腺坏死范围', scoredAnswers('无坏死（0）', '≤30%（2）', '30–50%（4）', '>50%（6）')),
  ],
  missing: '请选择 CT 分级与坏死范围',
  primary: 'CTSI',
  value: score => `${score} 分`,
  unit: '（0–10）',
  bands: [
    { from: 7, level: 'high', text: '重度' },
    { from: 4, level: 'warn', text: '中度' },
    { from: -Infinity, level: 'info', text: '轻度' },
  ],
  lines: (score, { text, level }) => [
    ...cautionLineIf(level === 'info', NOT_PROVEN_MILD),
    line('分级', `${score} 分 → ${text}（0–3 轻、4–6 中、7–10 重）；分值越高并发症与死亡率越高`),
    line('时机', '增强 CT 宜在起病 ≥72h 后进行，过早会低估坏死；判断坏死须增强扫描，表现为强化减低'),
    line(
      '说明',
      '改良 CTSI 简化了坏死分级，并对胰外并发症加 2 分；本工具为经典 Balthazar CTSI（分级 0–4 + 坏死 0/2/4/6）',
    ),
    line('依据', 'CT 对急性胰腺炎的预后价值（Radiology 1990）'),
  ],
  interpret: `CTSI = Balthazar 分级（A–E = 0–4）+ 坏死（0/2/4/6），总分 0–10：0–3 轻度、4–6 中度、7–10 重度。CT 宜在 72h 后进行，以免低估坏死。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 Balthazar CTSI（1990）；CT 分级+坏死，0–3 轻/4–6 中/7–10 重，CT 宜 72h 后查，供执业医师参考。',
});

const mctsi = pointScore({
  key: 'mctsi',
  name: '改良 CT 严重指数（胰腺炎）',
  short: 'mCTSI',
  icon: '🩺',
  category: '消化',
  desc: '改良 CTSI：胰腺炎症（0/2/4）+ 坏死（0/2/4）+ 胰外并发症（0/2），满分 10。',
  inputs: [
    select('inflam', 'Pancreatic inflammation', [
      ['0', '0 — normal pancreas'],
      ['2', '2 — intrinsic pancreatic abnormalities ± peripancreatic fat stranding'],
      ['4', '4 — pancreatic/peripancreatic fluid collection or peripancreatic fat necrosis'],
    ]),
    select('nec', 'Pancreatic necrosis', [
      ['0', '0 — none'],
      ['2', '2 — ≤30%'],
      ['4', '4 — >30–50%'],
      ['6', '4 — >50%'],
    ]),
    select('extra', '胰外并发症（胸腔积液、腹水、血管并发症、实质脏器并发症或胃肠道受累，任一项）', [
      ['0', '0 — 无'],
      ['2', '2 — 有'],
    ]),
  ],
  pointsByCode: { nec: { 6: 4 } },
  primary: 'mCTSI',
  value: String,
  unit: '/10',
  bands: [
    { from: 8, level: 'high', text: '8–10 — severe teaching band' },
    { from: 4, level: 'warn', text: '4–6 — moderate teaching band' },
    { from: -Infinity, level: 'ok', text: '0–2 — mild teaching band' },
  ],
  lines: (_, { text, level }) => [...cautionLineIf(level === 'ok', NOT_PROVEN_MILD), line('Cue', text)],
  interpret:
    'The index is the inflammation points (0/2/4) plus the necrosis points (0/2/4) plus those for complications outside the pancreas (0/2). Contrast-enhanced CT more than 72 h after onset is preferred for staging necrosis. The index complements the clinical scores (BISAP, Ranson) and the Atlanta morphologic descriptors. Not on its own an operative or drainage decision.',
  note: `Modified CT severity index for acute pancreatitis. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const PANCREATITIS_ON_CT: readonly ClinicalTool[] = [ctsi, mctsi];
