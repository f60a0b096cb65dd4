/*
 * Adds up points from five categories and translates the total into a likelihood of familial
 * hypercholesterolaemia. The tool is only configuration: pointScore does the checking, adding and
 * choice of band, and the functions given to it shape the display.
 */
import { scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Each category is a single choice, so findings within it do not add up: tendon xanthomas together
 * with arcus count 6, not 10. The top band uses above instead of from, which keeps a total of
 * exactly 8 out of it. A pathogenic variant alone gives 8 and stays "很可能", and one more point
 * makes 9 and "确诊".
 */
const dutchFh = pointScore({
  key: 'dutch_fh',
  name: '荷兰脂质诊所网络 FH 标准',
  short: 'Dutch FH',
  icon: '🩸',
  category: '心血管',
  desc: 'DLCN 计分标准，划分家族性高胆固醇血症可能/很可能/确诊。',
  ages: 'from14',
  inputs: [
    select(
      'fam',
      'Family history (highest applicable)',
      scoredAnswers(
        'None (0)',
        '1° relative premature CAD or LDL >95th (+1)',
        '1° relative xanthoma/arcus OR child LDL >95th (+2)',
      ),
    ),
    select(
      'clin',
      'Clinical history (highest applicable)',
      scoredAnswers('None (0)', 'Patient premature cerebral/peripheral VD (+1)', 'Patient premature CAD (+2)'),
    ),
    select(
      'phys',
      'Physical exam (highest applicable)',
      scoredAnswers('None (0)', 'Arcus cornealis <45 y (+4)', 'Tendon xanthomas (+6)'),
    ),
    select(
      'ldl',
      'LDL-C category',
      scoredAnswers(
        '<4.0 mmol/L (<155 mg/dL) (0)',
        '4.0–4.9 mmol/L (155–189) (+1)',
        '5.0–6.4 mmol/L (190–249) (+3)',
        '6.5–8.4 mmol/L (250–329) (+5)',
        '≥8.5 mmol/L (≥330) (+8)',
      ),
    ),
    select('dna', 'Pathogenic LDLR / APOB / PCSK9 variant', scoredAnswers('No / not tested (0)', 'Yes (+8)')),
  ],
  missing: '请完成全部 DLCN 类别。',
  primary: 'DLCN',
  value: String,
  unit: 'pts',
  bands: [
    { above: 8, level: 'high', text: '确诊 FH（>8）' },
    { from: 6, level: 'warn', text: '很可能 FH（6–8）' },
    { from: 3, level: 'warn', text: '可能 FH（3–5）' },
    { from: -Infinity, level: 'ok', text: '不太可能 FH（<3）' },
  ],
  // Two bands share the level 'warn', so this line is what tells a total of 3 from one of 6.
  lines: (_, { text }) => [line('分级', text)],
  interpret:
    '家族史、临床病史、体格检查、LDL-C 与基因检测五类各取最高分后相加：>8 分确诊，6–8 分很可能，3–5 分可能，<3 分不太可能。应采用未经治疗的 LDL-C，并排除继发性高脂血症。用于指导家系级联筛查与降脂强度；不能仅凭此分级批准使用 PCSK9 抑制剂。',
  note: `Dutch Lipid Clinic Network FH criteria (WHO/ESC adapted). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const FAMILIAL_HYPERCHOLESTEROLAEMIA: readonly ClinicalTool[] = [dutchFh];
