import { expect, test } from 'vitest';
import { scrubPhi } from '#/core/text/scrubber';
import { CLASSES, OTHER_DRUGS } from './register';

/** All names of all drugs. An entry such as "…沙坦" is only the end of a name. */
const DRUG_NAMES = Object.values({ ...CLASSES, ...OTHER_DRUGS })
  .flatMap(line => line.split(/[ =]/))
  .filter(name => !name.startsWith('…'))
  .map(name => name.replace('?', ''));

test.each(['病人%s过敏', '患者%s过敏', '病人%s 5 mg', '患者%s片 5 mg', '患者：%s 5 mg', '患者%s能用吗'])(
  "no drug name is removed from a question as if it were a patient's name: %s",
  question => {
    const lostDrugs = DRUG_NAMES.filter(name => scrubPhi(question.replace('%s', name)).count > 0);
    expect(lostDrugs).toEqual([]);
  },
);
