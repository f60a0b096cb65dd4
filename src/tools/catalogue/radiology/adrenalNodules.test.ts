/*
 * Walks the washout tool through its verdicts with readings on and just past each limit, including
 * a form without an unenhanced reading.
 */
import { testing } from '#/tools/kit/testing';
import { ADRENAL_NODULES } from './adrenalNodules';

const { cases } = testing(ADRENAL_NODULES);

// In the second row APW is 30 / 50 = 60% while RPW is only 33.3%, so one criterion is enough; a
// delay of 61 misses both.
cases('adrenal_washout', [
  ['enh=90 delay=45', '符合腺瘤', 'ok', /符合腺瘤\n相对廓清 RPW：50.0%/, '\n提示：无平扫'],
  ['unenh=40 enh=90 delay=60', '符合腺瘤', 'ok', 'APW：60.0%', 'RPW：33.3%'],
  ['unenh=40 enh=90 delay=61', '不确定', 'warn'],
  ['unenh=35 enh=120 delay=60', '符合腺瘤', 'ok'],
  ['unenh=35 enh=121 delay=60', '廓清达标但增强>120，不能判为腺瘤', 'warn'],
  ['unenh=8 enh=90 delay=80', '富脂腺瘤（平扫≤10）', 'ok'],
  ['unenh=44 enh=90 delay=50', '廓清达标但平扫>43，警惕恶性', 'high'],
  ['unenh=44 enh=90 delay=80', '平扫>43 且廓清未达标，警惕恶性', 'high'],
  ['unenh=90 enh=90 delay=45', { error: '净强化需>0' }],
  ['enh=0 delay=45', { error: '需为正值' }],
  ['enh=90', { error: '请填写增强与延迟' }],
]);
