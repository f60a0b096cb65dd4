import { expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

const table = (...rows: string[]) => rows.map(row => `| ${row} |`).join('\n');

it.each<[answer: string, words: string[]]>([
  [
    '## 儿童\n\n**静脉用药**\n- 万古霉素 15 mg/kg q6h，肾功能不全者延长间隔',
    ['儿童 › 静脉用药 › 万古霉素 **15 mg/kg** q6h，肾功能不全者延长间隔'],
  ],
  [
    table('药物 | 儿童 | 成人 | 备注', '---|---|---|---', '布洛芬 | 10 mg/kg q8h | 400 mg q8h | 脱水者避免'),
    ['布洛芬，儿童：**10 mg/kg** q8h，脱水者避免'],
  ],
  // The remark of a row is quoted for each of its doses, even if it has an amount.
  [
    table('药物 | 负荷 | 维持 | 备注', '---|---|---|---', '丙戊酸 | 20 mg/kg | 5 mg/kg | CrCl <30 改为 3 mg/kg qd'),
    ['丙戊酸，负荷：**20 mg/kg**，CrCl <30 改为 3 mg/kg qd', '丙戊酸，维持：**5 mg/kg**，CrCl <30 改为 3 mg/kg qd'],
  ],
  // Only the child's dose is in bold, and not the same dose for adults.
  ['茶碱：成人 5 mg/kg，最大 400 mg；儿童 5 mg/kg，q8h', ['茶碱：成人 5 mg/kg，最大 400 mg；儿童 **5 mg/kg**，q8h']],
  // Two doses in one line have the same quote. If two lines have the same dose, both lines are quoted.
  [
    '地西泮 0.3 mg/kg 静推，随后左乙拉西坦 40 mg/kg',
    Array(2).fill('地西泮 **0.3 mg/kg** 静推，随后左乙拉西坦 **40 mg/kg**'),
  ],
  [
    '更昔洛韦：\n- 诱导 5 mg/kg q12h\n- 维持 5 mg/kg qd',
    ['更昔洛韦 › 诱导 **5 mg/kg** q12h\n更昔洛韦 › 维持 **5 mg/kg** qd'],
  ],
  ['地西泮 0.3 mg/kg\n- 咪达唑仑 0.2 mg/kg', ['地西泮 **0.3 mg/kg**', '咪达唑仑 **0.2 mg/kg**']],
  // Only the first quote repeats the title with the patient.
  [
    '该患儿（6 岁，20 kg）急诊用药：\n- 地西泮 0.3 mg/kg\n- 咪达唑仑 0.2 mg/kg',
    ['该患儿（6 岁，20 kg）急诊用药 › 地西泮 **0.3 mg/kg**', '咪达唑仑 **0.2 mg/kg**'],
  ],
  // A long line is shortened. Its limit (最大 5 mg) and the liver disease (肝病) stay, because they may change the dose.
  [
    '# 重症监护病房常用药物\n## 儿童\n先评估气道和循环，备好面罩和吸引器，连接心电与血氧，咪达唑仑 0.1 mg/kg 静推，注射后用生理盐水冲管，每五分钟记录一次呼吸，家属可以在旁边陪伴，最大 5 mg。肝病时酌减。',
    [
      '儿童 › …连接心电与血氧，咪达唑仑 **0.1 mg/kg** 静推，注射后用生理盐水冲管，每五分钟记录一次呼吸，…最大 5 mg。肝病时酌减',
    ],
  ],
])('each calculated dose is shown with the words of the answer that it comes from: %j', (answer, words) => {
  expect(weightDoses(answer, 20, 6).map(note => note.words)).toEqual(words);
});
