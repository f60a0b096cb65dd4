import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { BIRTH_ASPHYXIA } from './birthAsphyxia';

const { cases, tool } = testing(BIRTH_ASPHYXIA);

cases('nrp', [
  ['stage=initial hr=100 breathing=ok', '常规护理/观察', 'ok', '呼吸规则'],
  ['stage=initial hr=99 breathing=ok', '立即正压通气', 'high'],
  ['stage=initial hr=120', '立即正压通气', 'high', '呼吸暂停/喘息'],
  ['stage=ppv30 hr=100', '有效自主呼吸者逐步减停 PPV', 'info', '仍呼吸暂停/喘息则继续 PPV'],
  ['stage=ppv30 hr=60 breathing=ok', '继续并优化 PPV', 'warn', /60 次\/分\n/],
  ['stage=ppv30 hr=59.9', '胸外按压 3:1 + 100% 氧', 'high'],
  ['stage=cc60 hr=60', '停止按压，继续 PPV', 'warn'],
  ['stage=cc60 hr=0', '给予肾上腺素，继续按压与 PPV', 'high'],
  ['breathing=ok', { error: '请填写当前心率' }],
]);

cases('sarnat', [
  ['*=1 seizures= asphyxia=yes', '1 期（轻度）', 'info', '一般不行亚低温'],
  ['*=1', '2 期（中度）', 'warn', '未全部满足'],
  ['*=1 tone=3 asphyxia=yes', '3 期（重度）', 'high', '亚低温指征：符合：'],
  ['*=1 tone=2 seizures=0 asphyxia=yes', '2 期（中度）', 'warn', '亚低温指征：仅 1 项中度表现'],
  ['*=1 tone=2 reflexes=2 seizures=0 asphyxia=yes', '2 期（中度）', 'warn', '亚低温指征：符合：'],
  ['*=1 tone=2 asphyxia=yes', '2 期（中度）', 'warn', '亚低温指征：符合：'],
  ['*=3 tone=', { error: '请完成意识' }],
]);

const apgar = tool('apgar');

test.each([
  ['12222', 9, 'warn', '心率 <100 次/分或无呼吸：立即正压通气，不等评分'],
  ['20111', 5, 'warn', '心率 <100 次/分或无呼吸：立即正压通气，不等评分'],
  ['22210', 7, 'ok', '正常（7–10）'],
  ['22200', 6, 'warn', '轻度抑制（4–6）'],
  ['22000', 4, 'warn', '轻度抑制（4–6）'],
  ['21000', 3, 'high', '重度抑制（0–3）'],
])(
  'the Apgar score is right, and asks for ventilation if the heart is slow or breathing stops: answers %s, total %d',
  (points, value, level, reading) => {
    const [hr, resp, tone, reflex, color] = points;
    expect(apgar.compute({ hr, resp, tone, reflex, color })).toMatchObject({
      primary: { value },
      level,
      lines: expect.arrayContaining([expect.objectContaining({ v: reading })]),
    });
  },
);
