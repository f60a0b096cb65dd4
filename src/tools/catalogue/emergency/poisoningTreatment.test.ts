import { testing } from '#/tools/kit/testing';
import { POISONING_TREATMENT } from './poisoningTreatment';

const { cases } = testing(POISONING_TREATMENT);

cases('opioid_overdose', [
  ['setting=community dependent=1', '纳洛酮 + 通气支持', 'high', '纳洛酮：院外/院前'],
  ['setting=hospital dependent=1', '纳洛酮 + 通气支持', 'high', 'IV 低剂量起始'],
  ['setting=hospital', '纳洛酮 + 通气支持', 'high', '院内·非依赖', '观察至少【待更新】'],
]);

const INDICATED = '给氧终点、高压氧指征与阈值、羟钴胺用药按现行指南与本院规程执行；本页不列出。';

cases('co_poisoning', [
  ['severity=mild', '100% 高流量氧 + 监测', 'warn'],
  ['severity=mild pregnant=1', '100% 氧；尽早评估高压氧', 'warn', 'COHb >20%'],
  [`severity=${INDICATED}`, '100% 氧；尽早评估高压氧', 'high', '立即给予 100% 高流量氧'],
  ['pregnant=1', { error: '请选择是否有高压氧指征' }],
]);
