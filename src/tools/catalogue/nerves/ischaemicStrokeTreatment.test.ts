import { testing } from '#/tools/kit/testing';
import { ISCHAEMIC_STROKE_TREATMENT } from './ischaemicStrokeTreatment';

const { cases } = testing(ISCHAEMIC_STROKE_TREATMENT);

cases('stroke_thrombolysis', [
  [
    'onset=le3 *=0',
    '符合溶栓指征',
    'warn',
    '时间窗：≤3h',
    '0.9mg/kg(max 90mg)',
    /例外：症状轻而不致残者不溶栓.*\n依据/,
  ],
  [
    'onset=3to45 bp=1 glucose=1',
    '存在禁忌，不宜溶栓',
    'high',
    '命中禁忌：血压未控制至 <185/110 mmHg；血糖<2.8 或>22.2',
  ],
  ['onset=le3 *=1', '存在禁忌，不宜溶栓', 'high', /命中禁忌：出血.*；近期卒中.*；活动性出血.*；血小板/],
  [
    'onset=le3 *=0 ct=1',
    '存在禁忌，不宜溶栓',
    'high',
    '命中禁忌：本次 CT',
    '颅内出血者不溶栓、不取栓',
    '无颅内出血者仍可',
  ],
  ['onset=le3 *=0 other=1', '存在禁忌，不宜溶栓', 'high', '命中禁忌：主动脉弓夹层'],
  ['onset=le3 *=0 glucose=1', '存在禁忌，不宜溶栓', 'high', '注意：血糖纠正后立即重新评估溶栓'],
  ['onset=gt45 *=1 ct=0', '不在标准时间窗', 'info', /命中禁忌：.*主动脉弓夹层.*同样适用/],
  ['onset=gt45 *=0 ct=1', '不在标准时间窗', 'high', '颅内出血者不溶栓、不取栓'],
  ['*=0', { error: '请选择发病时间窗' }],
]);

cases('stroke_thrombectomy', [
  ['circ=ant onset=le6 nihss=5 aspects=9', '取栓证据不足', 'info'],
  ['circ=ant onset=le6 nihss=20 aspects=9', '取栓证据不足', 'warn', 'CTA 或 MRA 者立即做'],
  ['circ=ant lvo=1 onset=le6 nihss=6 aspects=6', '推荐取栓', 'high', '≤6h · 前循环'],
  ['circ=ant lvo=1 onset=le6 nihss=6', '需个体化评估', 'warn', '注意：NIHSS 或 ASPECTS 未填'],
  ['circ=ant lvo=1 onset=le6 nihss=6 aspects=6 mrs=gt1', '需个体化评估', 'warn'],
  ['circ=ant lvo=1 onset=h6_16 mismatch=1', '推荐取栓', 'high'],
  ['circ=ant lvo=1 onset=h6_16', '需灌注影像筛选（不匹配方推荐）', 'info', '未填；大核心梗死'],
  ['circ=ant lvo=1 onset=h16_24 mismatch=1', '可取栓', 'warn'],
  ['circ=ant lvo=1 onset=gt24 mismatch=1', '超 24h，证据不足', 'info'],
  ['circ=ant lvo=1 onset=le6 nihss=18 aspects=4 mrs=ok mismatch=0', '推荐取栓', 'high', '伴大核心梗死'],
  ['circ=ant lvo=1 onset=h6_16 nihss=18 aspects=4 mrs=ok mismatch=0', '推荐取栓', 'high', '限 <80 岁'],
  ['circ=ant lvo=1 onset=h16_24 nihss=6 aspects=3', '推荐取栓', 'high'],
  ['circ=ant lvo=1 onset=le6 nihss=18 aspects=2', '需个体化评估', 'warn', 'ASPECTS<3'],
  ['circ=ant lvo=1 onset=le6 nihss=18 aspects=4 mrs=gt1', '需个体化评估', 'warn'],
  ['circ=ant lvo=1 onset=gt24 nihss=18 aspects=4', '超 24h，证据不足', 'info'],
  ['circ=post lvo=1 onset=le6 nihss=25', '推荐取栓', 'high', 'PC-ASPECTS≥6'],
  ['circ=post lvo=1 onset=h16_24 nihss=10 aspects=6', '推荐取栓', 'high'],
  ['circ=post lvo=1 onset=le6 nihss=25 aspects=5', '经评估可考虑取栓', 'warn'],
  ['circ=post lvo=1 onset=h16_24 nihss=9', '经评估可考虑取栓', 'warn'],
  ['circ=post lvo=1 onset=gt24', '超 24h，证据不足', 'info'],
  ['circ=ant lvo=1', { error: '请选择循环部位与时间窗' }],
]);

cases('stroke_secondary', [
  [
    'mechanism=cardiac *=1',
    '口服抗凝（房颤等心源性优先 NOAC；机械瓣或中重度二尖瓣狭窄用华法林）',
    'warn',
    '颅内大动脉狭窄所致：【待更新】',
    '目标：高强度他汀',
  ],
  [
    'mechanism=noncardiac minor=1 icas=0',
    '氯吡格雷 + 阿司匹林双抗 21 天，之后改单抗（CYP2C19 失功携带者可替格瑞洛+阿司匹林 21 天后替格瑞洛单药）',
    'warn',
    '降至 <130/80 mmHg',
  ],
  ['mechanism=noncardiac minor=1 icas=1', '氯吡格雷 + 阿司匹林双抗 90 天（发病 30 天内者），之后改单抗', 'warn'],
  ['mechanism=noncardiac', '单药抗血小板（氯吡格雷 75mg/d 或阿司匹林 50–325mg/d；高危者氯吡格雷可能更优）', 'info'],
  ['minor=1', { error: '请选择卒中机制' }],
]);
