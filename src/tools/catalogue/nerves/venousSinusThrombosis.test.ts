import { testing } from '#/tools/kit/testing';
import { VENOUS_SINUS_THROMBOSIS } from './venousSinusThrombosis';

const { cases } = testing(VENOUS_SINUS_THROMBOSIS);

cases('cvst', [
  ['hemorrhage=1', '治疗剂量抗凝', 'high', '仍应抗凝', /妊娠期用低分子肝素，不用华法林与 DOAC\n对症/],
  ['severity=1', '抗凝 + 血管内/减压评估', 'high', '无出血者同样', 'TO-ACT'],
]);
