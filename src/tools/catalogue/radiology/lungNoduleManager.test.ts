import { NOTICE_THRESHOLDS_HIDDEN as HIDDEN } from '#/tools/kit/notices';
import { testing } from '#/tools/kit/testing';
import { LUNG_NODULE_MANAGER } from './lungNoduleManager';

const { cases } = testing(LUNG_NODULE_MANAGER);

const FOLLOW = `${HIDDEN} · 随访为主`;
const SURGERY = `${HIDDEN} · 手术评估窗口`;

cases('pulmonary_nodule_manager', [
  ['scenario=screening type=solid size=5.94', 'Lung-RADS 2 · 随访为主', 'ok'],
  ['scenario=screening type=solid size=5.95', 'Lung-RADS 3 · 随访为主', 'info'],
  ['scenario=screening type=solid size=15', 'Lung-RADS 4B · 手术评估窗口', 'high', '指征：Lung-RADS 4B（很可疑）'],
  ['scenario=screening type=partsolid size=12 solid_size=6', 'Lung-RADS 4A · 随访为主', 'warn'],
  [
    'scenario=screening type=solid size=5 growth=growing',
    'Lung-RADS 4A · 随访为主',
    'warn',
    '→ 4X。',
    '注意：以上按',
    '手段：以系列薄层 CT',
    '再评估术式。',
  ],
  ['scenario=screening type=ggn size=30', 'Lung-RADS 3 · 随访为主', 'info'],
  ['scenario=screening type=ggn size=9.99 growth=growing', 'Lung-RADS 2 · 随访为主', 'ok'],
  ['scenario=screening type=ggn size=10 growth=growing', 'Lung-RADS 2 · 手术评估窗口', 'ok'],
  ['scenario=incidental type=solid size=5.4 risk=high', FOLLOW, 'ok', '高危：可选'],
  [
    'scenario=incidental type=solid size=5.4 growth=growing number=multiple',
    FOLLOW,
    'warn',
    '高于同等大小的稳定结节',
    /随访策略：新发或增大：.*决定方案。/,
  ],
  ['scenario=incidental type=solid size=8.4 growth=growing', FOLLOW, 'warn', 'TTNB'],
  ['scenario=incidental type=solid size=8.5', SURGERY, 'warn', '进入主动评估', '段切优先'],
  ['scenario=incidental type=solid size=20.1', SURGERY, 'warn', '与开胸相当。不能耐受'],
  ['scenario=incidental type=partsolid size=8 solid_size=5.4', FOLLOW, 'info', '共 5 年'],
  ['scenario=incidental type=partsolid size=8 solid_size=5.5', SURGERY, 'warn'],
  ['scenario=screening type=solid size=12 growth=growing', 'Lung-RADS 4B · 手术评估窗口', 'high', '注意：以上按'],
  ['scenario=screening type=solid size=8 growth=growing', 'Lung-RADS 4B · 手术评估窗口', 'high'],
  ['scenario=screening type=partsolid size=16 solid_size=5 growth=growing', 'Lung-RADS 4B · 手术评估窗口', 'high'],
  ['scenario=screening type=partsolid size=16 solid_size=3.9 growth=growing', 'Lung-RADS 4A · 随访为主', 'warn'],
  [
    'scenario=incidental type=partsolid size=5 solid_size=2 number=multiple',
    FOLLOW,
    'info',
    '随访策略：CT 3–6 个月复查；稳定则',
  ],
  ['scenario=incidental type=ggn size=5 number=multiple', FOLLOW, 'info'],
  ['scenario=incidental type=ggn size=5', FOLLOW, 'ok'],
  ['scenario=incidental type=partsolid size=8', { error: '实性成分径' }],
  ['type=solid size=8', { error: '发现场景' }],
]);
