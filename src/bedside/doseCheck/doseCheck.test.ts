import { describe, expect, it } from 'vitest';
import type { DoseNote, SafetyContext } from '#/agents/client/records';
import { contrastNotes } from './contrastNotes';
import { doseCheck } from './doseCheck';
import { localNote, mergeDoseNotes, siteDoseNotes } from './doseNotes';
import { weightDoses } from './weightDoses';

const patient = (ctx: Partial<SafetyContext>): SafetyContext => ({ cr: 100, allergies: [], ...ctx });
const heads = (notes: DoseNote[]) => notes.map(({ level, drug }) => `${level} ${drug}`);

describe('the dose check', () => {
  it.each<[Partial<SafetyContext>, string, string[]]>([
    [{ allergies: ['无已知过敏'] }, '无已知过敏，可用青霉素', []],
    [{ allergies: ['青霉素', '青霉素'] }, '可用头孢曲松，或阿莫西林', ['danger 阿莫西林', 'warn 头孢曲松']],
    [{ allergies: ['喹诺酮', '青霉素'] }, '予环丙沙星 0.4 g', ['danger 环丙沙星']],
    [{ allergies: ['肝素'] }, '需要肝素化', []],
    [{ allergies: ['肝素'] }, '低分子肝素 4000 IU', ['danger 低分子肝素']],
    [{ allergies: ['头孢', '碘', 'constructor'] }, '头孢唑林，碘伏消毒', ['danger 头孢']],
    [{ allergies: ['青霉素类', '青霉素过敏', '阿片'] }, '可用阿莫西林，吗啡', ['danger 阿莫西林', 'danger 吗啡']],
    [{ allergies: ['万古霉素过敏', '鱼类', '过敏'] }, '万古霉素，鱼精蛋白', ['danger 万古霉素']],
    [{ allergies: ['钆对比剂'] }, '增强\n MRI', ['danger 增强 MRI']],
    [{ egfr: 25 }, '利伐沙班', ['warn 利伐沙班']],
    [{ egfr: 25, crcl: 12 }, '利伐沙班或阿哌沙班', ['danger 利伐沙班', 'danger 阿哌沙班']],
    [{ egfr: 60, crcl: 60 }, '万古霉素、地高辛、布洛芬', []],
    [{ renal: 'dialysis' }, '二甲双胍', ['danger 二甲双胍']],
    [{ renal: 'dialysis' }, '艾多沙班、磺达肝癸钠、别嘌醇', ['danger 艾多沙班', 'danger 磺达肝癸钠', 'warn 别嘌醇']],
    [{ renal: 'aki', egfr: 40 }, '二甲双胍', ['danger 二甲双胍', 'warn 二甲双胍']],
    [{ renal: 'aki', egfr: 20 }, '二甲双胍', ['danger 二甲双胍']],
    [{ preg: 'preg', liver: 'C' }, '依普利酮；亚胺培南西司他汀', []],
    [{ liver: 'A' }, '阿托伐他汀', []],
    [{ liver: 'C' }, '华法林、阿托伐他汀', ['danger 他汀', 'warn 华法林']],
    [{ preg: 'preg' }, '多西环素；碘-131', ['danger 放射性碘', 'warn 四环素类']],
    [{ preg: 'lact' }, '华法林、利伐沙班、甲氨蝶呤', ['danger 甲氨蝶呤', 'warn DOAC']],
    [{ mode: 'contrast', egfr: 50, contrast: ['metformin'] }, '增强CT，二甲双胍', ['info 二甲双胍']],
    [{ mode: 'contrast', allergies: ['碘对比剂'] }, '增强CT', ['danger 碘对比剂']],
    [{ mode: 'contrast', egfr: 20 }, '平扫即可', []],
    [{ allergies: ['碘对比剂'] }, '增强CT', ['danger 增强CT']],
    [{ weight: 70, egfr: 40 }, '万古霉素 15 mg/kg', ['warn 万古霉素/氨基糖苷', 'info 万古霉素']],
  ])('for %j finds in "%s": %j', (ctx, answer, expected) => {
    expect(heads(doseCheck(answer, patient(ctx)))).toEqual(expected);
  });

  it('words its findings for the patient', () => {
    const ctx = patient({ allergies: ['青霉素'], preg: 'lact' });
    expect(doseCheck('哌拉西林；达比加群', ctx).map(note => note.text)).toEqual([
      '患者青霉素过敏，回答中提到「哌拉西林」，请确认不是推荐使用',
      '哺乳：不推荐',
    ]);
  });

  it.each<[Partial<SafetyContext>, string[]]>([
    [{ egfr: 29.9 }, ['danger 碘对比剂', 'danger 钆对比剂', 'danger 二甲双胍']],
    [{ egfr: 30 }, ['warn 碘对比剂', 'info 二甲双胍']],
    [{ egfr: 45 }, ['info 肾功能', 'info 二甲双胍']],
    [{ renal: 'dialysis' }, ['warn 碘对比剂', 'danger 钆对比剂', 'danger 二甲双胍']],
    [{ allergies: ['钆对比剂荨麻疹'], preg: 'preg' }, ['warn 二甲双胍', 'danger 钆对比剂', 'warn 妊娠']],
  ])('before contrast on metformin, for %j: %j', (ctx, expected) => {
    expect(heads(contrastNotes(patient({ contrast: ['metformin'], ...ctx })))).toEqual(expected);
  });
});

describe('doses per kilogram', () => {
  const texts = (answer: string, weight: number) =>
    weightDoses(answer, weight).map(note => `${note.drug} ${note.text}`);

  it.each([
    ['万古霉素 15–20 mg/kg，单次最大 2 g', 70, '万古霉素 15–20 mg/kg × 70 kg = 1050–1400 mg（上限 2 g）'],
    ['多巴胺 5 μg/kg/min，最大 20 μg', 70, '多巴胺 5 μg/kg/min × 70 kg = 350 μg/min（上限 20 μg）'],
    ['予阿莫西林 50 mg/kg，最大 1 g', 30, '阿莫西林 50 mg/kg × 30 kg = 1500 mg，超过上限，按上限 1 g'],
    ['肾上腺素 0.01 mg/kg', 2.5, '肾上腺素 0.01 mg/kg × 2.5 kg = 0.025 mg'],
    ['阿莫西林 50 mg/kg·d', 10, '阿莫西林 50 mg/kg/d × 10 kg = 500 mg/d'],
    ['0.5-1 mg/kg', 8, '按体重给药 0.5–1 mg/kg × 8 kg = 4–8 mg'],
    ['20 ml/kg，不超过 500 mL', 70, '按体重给药 20 ml/kg × 70 kg = 1400 ml（上限 500 mL）'],
    ['0.07 mg/kg，最大 7 mg', 100, '按体重给药 0.07 mg/kg × 100 kg = 7 mg（上限 7 mg）'],
    ['青霉素 50,000 U/kg/dose', 10, '青霉素 50,000 U/kg × 10 kg = 500000 U'],
    [
      '阿替普酶 0.9 mg/kg（本例约 99 mg，最大 90 mg）',
      110,
      '阿替普酶 0.9 mg/kg × 110 kg = 99 mg，超过上限，按上限 90 mg',
    ],
  ])('works out "%s" for %d kg', (answer, weight, text) => {
    expect(texts(answer, weight)).toEqual([text]);
  });

  it.each([
    '头孢曲松 50 mg/kg；地塞米松 0.15 mg/kg，最大 10 mg',
    '头孢曲松 50 mg/kg；地塞米松 5 mg，最大 10 mg',
    '头孢曲松 50 mg/kg，最大 80 mg/kg',
    '头孢曲松 50 mg/kg，不超过 50 mg/min',
  ])('finds no maximum for the first dose of "%s"', answer => {
    expect(texts(answer, 20)[0]).toBe('头孢曲松 50 mg/kg × 20 kg = 1000 mg');
  });

  it('lists a dose once, and eight at most', () => {
    const answer = [1, 1, 2, 3, 4, 5, 6, 7, 8, 9].map(dose => `甲药 ${dose} mg/kg`).join('，');
    expect(texts(answer, 1).map(text => text[3])).toEqual([...'12345678']);
  });
});

it("lets the service's readable notes stand for the phone's own", () => {
  const site = siteDoseNotes([
    null,
    { text: ' ' },
    { level: 'high', text: '甲' },
    { level: 'danger', drug: '利伐沙班', text: '乙' },
  ]);
  const local = [localNote('danger', '利伐沙班', '丙'), localNote('warn', '利伐沙班', '丁')];
  expect(mergeDoseNotes(site, local).map(note => note.text)).toEqual(['乙', '丁', '甲']);
});
