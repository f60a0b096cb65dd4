/*
 * Scores suspected testicular torsion from five yes/no signs and exports the card in a list. Two
 * signs count 2 points and three count 1, so the total runs from 0 to 7. pointScore picks the band
 * from that total, and one pair of signs overrides the level.
 */
import { items, scoredAnswers } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const twist = pointScore({
  key: 'twist',
  name: 'TWIST 睾丸扭转评分',
  short: 'TWIST',
  icon: '🚨',
  group: '急诊',
  desc: '急性阴囊痛床旁 TWIST（0–7）分层睾丸扭转风险。',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（+2）'), { swell: '睾丸肿胀', hard: '睾丸质硬' }),
    ...items(scoredAnswers('否（0）', '是（+1）'), { crem: '提睾反射消失', nv: '恶心或呕吐', high: '高位睾丸' }),
  ],
  missing: '请完成全部 TWIST 项目。',
  primary: 'TWIST',
  value: String,
  unit: '/7',
  bands: [
    { from: 5, level: 'high', text: 'High-risk — urgent urology; do not delay for imaging if suspicion high' },
    { from: 3, level: 'warn', text: 'Intermediate — urgent ultrasound ± urology' },
    { from: -Infinity, level: 'ok', text: 'Low-risk TWIST band — ultrasound often reasonable if timely' },
  ],
  // These two signs add up to just 2 points, which is the ok band, so together they force high.
  // Both comparisons rely on the code '1' that comes from the '（+1）' in the label.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.crem === '1' && v.high === '1',
      level: 'high',
      text: '提睾反射消失伴高位睾丸：疑扭转，急请泌尿外科，不按低危处理',
    }),
  // Shows the band's own text, which depends on the total alone and stays the same when the
  // caution raises the level.
  lines: (_, { text }) => [adviceLine('Band', text)],
  interpret:
    'TWIST is a bedside score for testicular torsion. Low scores reduce the risk of torsion but do not remove it. High clinical suspicion warrants immediate urological exploration, whatever the score or the wait for Doppler.',
  note: `TWIST testicular torsion score literature. ${ONLY_PHYSICIANS}`,
});

export const TESTICULAR_TORSION: readonly ClinicalTool[] = [twist];
