import { testing } from '#/tools/kit/testing';
import { ARTHRITIS_ACTIVITY } from './arthritisActivity';

const { cases } = testing(ARTHRITIS_ACTIVITY);

cases('das28', [
  ['mode=esr tjc=0 sjc=0 val=10 gh=10', 1.75, 'ok'],
  ['mode=crp tjc=1 sjc=1 val=9 gh=20', 2.91, 'info', 'DAS28-CRP：'],
  ['mode=esr tjc=4 sjc=4 val=30 gh=40', 4.62, 'warn'],
  ['mode=esr tjc=16 sjc=9 val=30 gh=40', 6.02, 'high'],
  ['mode=esr tjc=29 sjc=9 val=30 gh=40', { error: '0–28' }],
  ['mode=crp tjc=1 sjc=1 val=0 gh=40', { error: '须>0' }],
]);

cases('cdai', [
  ['tjc=1 sjc=0 pga=0.6 phga=1.2', 2.8, 'ok'],
  ['tjc=2 sjc=2 pga=3 phga=3', 10, 'info'],
  ['tjc=8 sjc=4 pga=5 phga=5', 22, 'warn'],
  ['tjc=8 sjc=4 pga=5 phga=5.1', 22.1, 'high'],
  ['tjc=8 sjc=-1 pga=5 phga=5', { error: '0–28' }],
  ['tjc=2 sjc=1 pga=30 phga=2', { error: '0–10' }],
]);

cases('basdai', [
  ['q1=4 q2=4 q3=4 q4=4 q5=8 q6=0', 4, 'warn'],
  ['q1=4 q2=4 q3=4 q4=4 q5=4 q6=3.9', 4, 'ok'],
  ['q1=4 q2=4 q3=4 q4=4 q5=4 q6=10.5', { error: '0–10' }],
]);

cases('cdai_ra', [
  ['tjc=1 sjc=0 pga=0.1 ega=1.7', 2.8, 'ok', '临床缓解'],
  ['tjc=1 sjc=1 pga=0.84 ega=0', 2.8, 'ok', '低疾病活动'],
  ['tjc=8 sjc=6 pga=4 ega=4', 22, 'warn'],
  ['tjc=8 sjc=6 pga=4 ega=4.1', 22.1, 'high'],
  ['tjc=8 sjc=6 pga=4', '请输入压痛/肿胀关节数与患者、医师总体评估', 'info'],
  ['tjc=8 sjc=6 pga=40 ega=40', '请输入压痛/肿胀关节数与患者、医师总体评估', 'info'],
]);

cases('sdai', [
  ['tjc=1 sjc=1 ptga=1 phga=0 crp=0.34', '3.3', 'ok', 'Band：Remission'],
  ['tjc=5 sjc=3 ptga=1 phga=1 crp=1', '11', 'ok', 'Low disease'],
  ['tjc=10 sjc=10 ptga=3 phga=3 crp=0.04', '26', 'warn'],
  ['tjc=0 sjc=0 ptga=0 phga=0 crp=50', '50', 'high'],
  ['tjc=4 sjc=2 ptga=4 phga=3 crp=12.5', '25.5', 'warn', '注意：CRP 按 12.5 mg/dL 计算；报告为 mg/L 者先 ÷ 10'],
  ['tjc=4 sjc=2 ptga=4 phga=3 crp=9.9', '22.9', 'warn', /22.9\nBand/],
  ['tjc=29 sjc=0 ptga=0 phga=0 crp=1', { error: '请输入有效' }],
  ['tjc=2 sjc=0 ptga=0 phga=0 crp=-1', { error: '请输入有效' }],
  ['tjc=2', { error: '请完成全部' }],
]);

cases('dapsa', [
  ['tjc=1 sjc=1 pain=1 ptga=1 crp=0', '4', 'ok', 'Band：Remission'],
  ['tjc=10 sjc=2 pain=1 ptga=1 crp=0', '14', 'ok', 'Low disease'],
  ['tjc=20 sjc=6 pain=1 ptga=1 crp=0.1', '28.1', 'high'],
  ['tjc=4 sjc=2 pain=4 ptga=4 crp=10', '24', 'warn', '注意：CRP 按 10 mg/dL 计算'],
  ['tjc=68 sjc=67 pain=1 ptga=1 crp=0', { error: '请输入有效' }],
]);
