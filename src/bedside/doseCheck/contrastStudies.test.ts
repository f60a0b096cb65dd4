import { expect, it, test } from 'vitest';
import { writeContrastStudiesAlike } from './contrastStudies';
import { doseCheck } from './doseCheck';

const needsIodine = (answer: string) =>
  doseCheck(answer, { allergies: ['碘对比剂'] }).some(({ level }) => level === 'danger') &&
  doseCheck(answer, { allergies: [], egfr: 20 }).some(({ drug }) => drug === '碘对比剂');

const linesOf = (texts: string) =>
  texts
    .split(/\s*(?:\n| \| )\s*/)
    .filter(Boolean)
    .map(text => text.replace('⏎', '\n'));

it("the app warns of the patient's contrast allergy, whatever words an AI agent uses for a CT with contrast", () => {
  const answers = linesOf(`
    建议行CT（平扫+增强）检查 | 完善胸部 CT 平扫及增强 | 上腹部 CT 三期增强 | CT(平扫+增强) | CT（平扫＋增强） | CT平扫/增强 | CT 平扫、增强
    CT 平扫，必要时增强 | CT（先平扫，后增强） | CT检查：平扫+增强 | CT 平扫 + 动脉期、门脉期、延迟期增强 | CT 胸部平扫+增强 | CT头颈部增强扫描 | CT 平扫+强化
    CT（增强） | CT-增强 | 增强胸部CT | 增强的CT检查 | 增强多层螺旋 CT | 平扫+增强CT | 强化CT | MSCT平扫+增强 | CT动态增强明确诊断
    头颈部CT血管成像 | CT 肺动脉造影 | CT尿路成像 | CT冠脉成像 | 颅脑CT静脉血管成像 | CT 灌注 | 冠脉 CT | 主动脉CT | 头颅CTV | 泌尿系CTU | CTPA
    MRI平扫，必要时增强CT | MRI平扫+增强CT | 胸部CT+腹部增强CT | CT平扫，如需增强先查肾功能 | CT血管造影CTA | CT/MRI 增强 | 腹部 CT 或 MRI 平扫+增强 | **CT**（平扫 + **增强**）
    CT（平扫）+增强 | CT平扫±增强 | 胸部CT【增强】 | CT平扫联合增强 | CT平扫。必要时增强扫描 | 腹部CT（最好增强） | CT平扫，同时增强 | 强化胸部CT | 增强MRI/CT
    门静脉CT成像 | CT脑灌注成像 | 颅内静脉窦CTV | CT 脊髓造影 | CT 或 MR 静脉造影 | 腹部CECT | 左房肺静脉CT | 不做增强CT容易漏诊 | 停用二甲双胍、增强CT检查
  `);
  expect(answers.filter(answer => !needsIodine(answer))).toEqual([]);
});

it("the app warns of the patient's contrast allergy only if an AI agent recommends a CT with contrast", () => {
  const answers = linesOf(`
    CT 平扫 | 平扫CT | 非增强CT | CT（非增强） | 非增强头颅CT | CT 平扫，不做增强 | CT平扫（不增强） | CT平扫，避免增强
    CT 平扫、磁共振平扫及增强 | CT平扫或增强MRI | CT平扫+增强MRI | CT平扫，必要时增强头颅 MRI | CT平扫，超声造影 | SPECT灌注显像 | 复查PCT，必要时增强 MRI
    复查 CT、增强营养 | 复查CT及增强营养支持 | CT平扫，增强免疫力 | 增强营养后复查CT | CT平扫，强化降压 | CT 平扫，增强心肌收缩力 | 复查CT，增强肺功能锻炼
    复查CT，增强患者信心 | CT平扫，增强胃肠动力 | 复查CT；必要时增强抗感染 | 强化肺康复后胸部CT复查 | 强化康复，胸部CT
    不推荐增强CT | 避免 CT 平扫+增强
    肋骨CT三维成像 | 冠脉CT钙化积分 | 冠脉 CT 平扫 | 勾画CTV | 开放静脉 CT 检查 | CT 平扫⏎增强免疫力 | CTP评分 B 级
  `);
  expect(answers.filter(needsIodine)).toEqual([]);
});

test.each(['CT', 'CT平扫', 'CT胸', '增强胸', '动脉', '动脉期', '双期', '+'])(
  'the dose check reads a very long answer about CT scans in less than 0.2 seconds: %j, repeated many times',
  piece => {
    const start = performance.now();
    writeContrastStudiesAlike(`增强CT${piece.repeat(20_000 / piece.length)}`);
    expect(performance.now() - start).toBeLessThan(200);
  },
);
