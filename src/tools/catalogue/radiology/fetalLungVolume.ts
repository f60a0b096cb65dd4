import { forPhysicians, type VerdictBand } from '#/tools/imaging/bilingual';
import {
  choose,
  DAYS,
  examplePlaceholder,
  form,
  measure,
  NO_OR_YES,
  optionalMeasure,
  WEEKS,
} from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { percent } from '#/tools/imaging/numbers';
import { num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, worstLevel } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const HYPOPLASIA: readonly VerdictBand[] = [
  {
    from: 0,
    level: 'high',
    text: ['<25%：重度肺发育不良，预后差', '<25%: severe pulmonary hypoplasia, poor prognosis'],
  },
  { from: 0.25, level: 'warn', text: ['25–35%：中度', '25–35%: moderate'] },
  { from: 0.35, level: 'ok', text: ['≥35%：轻度或无明显发育不良', '≥35%: mild or no significant hypoplasia'] },
];

export const fetalMriLung: ImagingToolSpec = {
  key: 'fetal_mri_lung',
  icon: '🤰',
  name: ['胎儿 MRI 肺容积 o/e TFLV（膈疝评估）', 'Fetal MRI Lung Volume o/e TFLV (CDH Assessment)'],
  short: ['胎儿肺容积 o/e', 'Fetal o/e TFLV'],
  desc: [
    '胎儿 MRI 测得的双肺总体积 + 孕周 → 按 Rypens 公式求期望肺容积与观察/期望比（o/e TFLV），用于先天性膈疝肺发育不良分层。',
    'The total lung volume on fetal MRI and the gestational age give the expected volume (Rypens formula) and the observed/expected ratio (o/e TFLV), which grades lung hypoplasia in congenital diaphragmatic hernia.',
  ],
  inputs: form(
    measure('ga', ['孕周', 'Gestational age'], { unit: WEEKS, param: 'ga', ph: examplePlaceholder(30) }),
    optionalMeasure('gad', ['孕周·天（0–6）', 'Further days (0–6)'], DAYS),
    measure('tflv', ['双肺总体积（MRI 逐层勾画）', 'Total lung volume (segmented slice by slice on MRI)'], {
      unit: 'mL',
      ph: examplePlaceholder(18),
    }),
    choose(
      'side',
      ['膈疝侧别', 'Side of the hernia'],
      [
        ['left', '左侧', 'Left'],
        ['right', '右侧', 'Right'],
        ['none', '无膈疝 / 其他肺发育评估', 'No hernia / other lung assessment'],
      ],
    ),
    choose('liver', ['肝脏疝入胸腔', 'Liver herniated into the chest'], NO_OR_YES),
  ),
  compute(v, t) {
    const weeks = denoise(num(v.ga) + (num(v.gad) || 0) / 7);
    if (!(weeks >= 18 && weeks <= 42))
      return { error: t('请填写 18–42 周内的孕周', 'Enter a gestational age of 18–42 weeks') };
    const observed = num(v.tflv);
    if (!(observed > 0)) return { error: t('请填写双肺总体积', 'Enter the total lung volume') };

    const expected = 0.0033 * weeks ** 2.86;
    const share = observed / expected;
    const { level, text } = bandOf(share, HYPOPLASIA);
    return {
      primary: { label: 'o/e TFLV', value: percent(share), unit: '' },
      level: v.liver === 'yes' || v.side === 'right' ? worstLevel(level, 'warn') : level,
      lines: [
        line(
          t('期望双肺体积', 'Expected lung volume'),
          `${fixed(expected, 1)} mL = 0.0033 × GA^2.86（${fixed(weeks, 1)} ${t(WEEKS)}）`,
        ),
        line('o/e TFLV', percent(share)),
        line(t('分层（膈疝文献常用）', 'Band (as used in hernia studies)'), t(text)),
        ...cautionLineIf(
          v.liver === 'yes',
          t(
            '独立的不良预后因素，o/e 相同时风险更高',
            'An independent adverse factor: the risk is higher at the same o/e',
          ),
          t('肝疝入', 'Liver herniation'),
        ),
        ...cautionLineIf(
          v.side === 'right',
          t('分层界值证据较少，判读需更谨慎', 'The evidence for these limits is thin; read them with more caution'),
          t('右侧膈疝', 'Right-sided hernia'),
        ),
        line(
          t('配套', 'See also'),
          t(
            '胎儿侧脑室宽度分档见「胎儿测量值参照」工具。',
            'For the bands of fetal lateral ventricle width, see the fetal measurement reference tool.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          '期望双肺体积按 Rypens 公式 0.0033 × GA^2.86 计算。膈疝胎儿的 o/e TFLV 越低，存活率越低、需要 ECMO 的比例越高。分层界值来自膈疝队列，仅用于产前咨询，需结合 o/e 肺头比、肝脏位置与合并畸形。',
          'The expected total lung volume follows the Rypens formula, 0.0033 × GA^2.86. In diaphragmatic hernia a lower o/e TFLV means lower survival and more ECMO. The limits come from hernia cohorts and serve prenatal counselling only, together with the o/e lung-to-head ratio, the liver position and associated anomalies.',
        ),
      ),
    };
  },
  note: [
    '期望肺容积：Rypens 公式（Radiology 2001）；o/e TFLV 分层参考两项先天性膈疝队列研究。',
    'Expected lung volume: Rypens formula (Radiology 2001); o/e TFLV bands after two cohorts of congenital diaphragmatic hernia.',
  ],
};

export const FETAL_LUNG_VOLUME: readonly ClinicalTool[] = [imagingTool(fetalMriLung)];
