/*
 * Checks the verdict for each branch of the brain death decision, and that no verdict comes from
 * incomplete answers.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { BRAIN_DEATH } from './brainDeath';

const { cases, compute } = testing(BRAIN_DEATH);

cases('brain_death', [
  ['prereq=ok exam=allabsent apnea=pos', '符合脑死亡临床判定', 'high', '同时动脉血 pH<7.30', '≥20，pH<7.30）'],
  ['prereq=no exam=allabsent apnea=pos', '暂不可判定（先决条件未满足）', 'warn'],
  ['prereq=ok exam=notall apnea=pos', '不符合（脑干反射/运动未全部消失）', 'info'],
  ['prereq=ok exam=allabsent apnea=neg', '不符合（呼吸暂停试验阴性）', 'info'],
  ['prereq=ok exam=allabsent apnea=incomplete', '临床判定不完整 → 需辅助检查', 'warn', '不认可 CTA'],
  ['prereq=ok exam=allabsent apnea=notdone', '待完成呼吸暂停试验', 'info'],
]);

test.each(['prereq', 'exam', 'apnea'])(
  "brain death can't be diagnosed while an answer is missing or unknown: %s",
  key => {
    // One answer at a time is spoiled in a set that otherwise meets the criteria. For `prereq` and
    // `exam` a wrong code still finds a verdict, so only the `allAnswered` check can give the
    // error.
    for (const code of ['', 'yes'])
      expect(compute('brain_death', { prereq: 'ok', exam: 'allabsent', apnea: 'pos', [key]: code })).toEqual({
        error: '请完成三项',
      });
  },
);
