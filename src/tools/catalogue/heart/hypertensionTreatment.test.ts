import { testing } from '#/tools/kit/testing';
import { HYPERTENSION_TREATMENT } from './hypertensionTreatment';

const { cases } = testing(HYPERTENSION_TREATMENT);

cases('htn_init', [
  ['sbp=129 dbp=84 risk=vhigh', '无需药物，健康生活方式', 'ok', '分级：正常高值'],
  ['sbp=130 dbp=70 risk=mid', '仅生活方式干预（暂无药物获益证据）', 'info', '正常高值'],
  ['sbp=120 dbp=85 risk=high', '立即启动降压药 + 生活方式', 'warn'],
  ['sbp=139 dbp=90 risk=low', '生活方式干预 1–3 月，未达标即启动降压药', 'info', '1级高血压（139/90 mmHg）'],
  ['sbp=159 dbp=99 risk=mid', '生活方式干预数周，未达标即启动降压药', 'info'],
  [
    'sbp=150 dbp=90 risk=low comorb=1',
    '立即启动降压药 + 生活方式',
    'warn',
    '低危（合并糖尿病/CKD/冠心病，至少按高危）',
    '血压目标：<130/80',
  ],
  ['sbp=179 dbp=85 risk=mid', '立即启动降压药 + 生活方式', 'warn', '分级：2级高血压'],
  ['sbp=150 dbp=110 risk=low *=1', '立即启动降压药 + 生活方式', 'high', '血压目标：<140/90（高龄'],
  ['sbp=225 dbp=115 risk=low', '立即启动降压药 + 生活方式', 'high', '注意：≥180/120 mmHg'],
  ['sbp=119 dbp=79 risk=low', '无需药物，健康生活方式', 'ok', '分级：正常血压'],
  ['sbp=126 dbp=83 risk=high', '无需药物，健康生活方式', 'ok', '分级：正常高值'],
  ['sbp=132 dbp=65 risk=high old80=1', '≥80 岁且低于 140/90：暂不启动降压药，生活方式干预并随访', 'info'],
  ['sbp=140 dbp=65 risk=high old80=1', '立即启动降压药 + 生活方式', 'warn'],
  ['sbp=150 dbp=90', { error: '请填写收缩压、舒张压并选择危险分层' }],
]);

cases('htn_emergency', [
  ['organ=0 target_organ=aorta', '高血压亚急症', 'warn', '例外：妊娠期或产后'],
  ['organ=1', '高血压急症（有急性靶器官损伤）', 'high', '速度：一般急症'],
  [
    'organ=1 target_organ=eclampsia',
    '高血压急症（有急性靶器官损伤）',
    'high',
    '速度：子痫',
    '注意：禁用硝普钠（胎儿氰化物中毒）',
  ],
  [
    'organ=1 target_organ=aorta',
    '高血压急症（有急性靶器官损伤）',
    'high',
    '通则：主动脉夹层例外',
    /^主动脉夹层例外.*会诊。急性/m,
  ],
  [
    'organ=pregnancy',
    '妊娠期或产后重度高血压（按急症处理）',
    'high',
    '≥160/110 mmHg',
    '30–60 分钟内',
    /\n依据：中国高血压急症/,
  ],
  ['target_organ=ich', { error: '请选择有无急性靶器官损伤' }],
]);
