import { testing } from '#/tools/kit/testing';
import { CHEMOTHERAPY_CYCLE } from './chemotherapyCycle';

const { cases } = testing(CHEMOTHERAPY_CYCLE);

const BELOW = '至少一项低于所选门槛';

cases('chemo_anc_platelets', [
  ['anc=1200 platelets=150', BELOW, 'warn', 'ANC：1.2 ×10⁹/L → 低于'],
  ['anc=1.0 ancGate=1000 platelets=75000 pltGate=75 hb=90', '两项均达到所选门槛', 'ok', 'ANC≥1 / Plt≥75', '90 g/L'],
  ['anc=51 platelets=150', BELOW, 'warn', '0.05 ×10⁹/L'],
  ['anc=30 platelets=150', '两项均达到所选门槛', 'ok', '请改填 0.03'],
  ['anc=3 platelets=1050', '两项均达到所选门槛', 'ok', '血小板：1050 ×10⁹/L'],
  ['anc=3 platelets=3000', BELOW, 'warn', '血小板：3 ×10⁹/L'],
  ['anc=0', { error: '请填写血小板' }],
]);

cases('chemo_fn_pathway', [
  ['fever=1', '发热 + 中性粒细胞减少（按录入）', 'warn', '未录入 ANC'],
  ['fever=1 anc=800', '发热 + 中性粒细胞减少（按录入）', 'warn'],
  ['fever=1 anc=1.0', '未同时录入发热与中性粒细胞减少', 'info'],
  ['fever=1 anc=40', '未同时录入发热与中性粒细胞减少', 'info', '请改填 0.04'],
  ['fever=0 anc=0.3', '未同时录入发热与中性粒细胞减少', 'info'],
  ['fever=0', { error: '发热和/或 ANC' }],
]);

cases('chemo_mtx_rescue', [
  ['hoursSinceMtx=168 levelUmol=50 levelUnit=nmol', 168, 'info', '0.05 µmol/L'],
  ['hoursSinceMtx=0', 0, 'info', '浓度：—'],
  ['hoursSinceMtx=24 levelUmol=100', 24, 'info'],
  ['hoursSinceMtx=36 levelUmol=31', 36, 'high', '排泄延迟'],
  ['hoursSinceMtx=42 levelUmol=11', 42, 'high'],
  ['hoursSinceMtx=48 levelUmol=5000 levelUnit=nmol', 48, 'high'],
  ['hoursSinceMtx=71 levelUmol=4.9', 71, 'info'],
  ['hoursSinceMtx=72 levelUmol=4.9', 72, 'high', '排泄延迟'],
  ['hoursSinceMtx=72 levelUmol=0.2', 72, 'info'],
  ['hoursSinceMtx=96 levelUmol=0.06', 96, 'high', '排泄延迟'],
  ['hoursSinceMtx=168.5', { error: '小时数' }],
]);

cases('chemo_gcsf_timing', [
  ['fnRisk=custom fnRiskPct=20', '高危 ≥20%', 'info'],
  ['fnRiskPct=9.99', '低危 <10%', 'info'],
  ['fnRisk=int10_20 fnRiskPct=50', '中危 10–20%', 'info'],
  ['fnRisk=custom fnRiskPct=101', { error: 'FN 风险' }],
]);
