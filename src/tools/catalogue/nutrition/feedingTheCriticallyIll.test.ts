import { testing } from '#/tools/kit/testing';
import { FEEDING_THE_CRITICALLY_ILL } from './feedingTheCriticallyIll';

const { cases } = testing(FEEDING_THE_CRITICALLY_ILL);

cases('nutric', [
  ['*=1 los=0', '4 分', 'ok'],
  ['*=1', '5 分', 'high'],
]);

cases('refeeding', [
  ['*=0', '未达高危标准（仍需个体评估）', 'info', /注意监测\n说明/],
  ['*=0 alcohol=minor', '未达高危标准（仍需个体评估）', 'info', '补充硫胺素'],
  ['*=0 alcohol=minor bmi=minor', '高危', 'high', '起始 10 kcal'],
  ['*=0 lytes=major', '高危', 'high'],
  ['*=0 bmi=extreme', '极高危', 'high', '主要标准 0 项、次要标准 0 项、含极高危标准', '起始 5 kcal'],
  ['bmi=extreme', { error: '请完成各项' }],
]);
