import { testing } from '#/tools/kit/testing';
import { THROMBOEMBOLISM_PATHWAYS } from './thromboembolismPathways';

const { cases } = testing(THROMBOEMBOLISM_PATHWAYS);

cases('pe_pathway', [
  ['', '查 D-二聚体', 'info', 'Wells 评分：0 分', '阈值 500 µg/L FEU'],
  ['age=50 ddimer=500', '建议 CTPA', 'warn', '500 ≥ 500（阳性）'],
  ['age=51 ddimer=509 dvt_signs=1 hemoptysis=1', '基本排除 PE', 'ok', '509 < 510（阴性）', '不太可能'],
  ['pe_top=1 hr100=1 ddimer=100', '建议 CTPA', 'warn', '4.5 分', '不适用'],
  ['*=1', '建议 CTPA', 'warn', '12.5 分'],
]);

cases('dvt_pathway', [
  ['wells=likely ddimer=neg', '直接加压超声（CUS）', 'warn'],
  ['wells=unlikely ddimer=neg', '排除 DVT', 'ok'],
  ['wells=unlikely ddimer=pos', '加压超声（CUS）', 'warn'],
  ['wells=unlikely', '先查 D-二聚体', 'info'],
  ['ddimer=neg', { error: '请选择 Wells 临床可能性' }],
]);

cases('pe_treatment', [
  ['*=1', '高危 PE', 'high', '全身溶栓'],
  ['spesi=0 rv=1 troponin=1', '中高危 PE', 'warn', '血流动力学稳定；sPESI=0、右心功能障碍、肌钙蛋白升高'],
  ['spesi=1 rv=1', '中低危 PE', 'warn'],
  ['troponin=1', '中低危 PE', 'warn'],
  ['*=0', '低危 PE', 'info'],
]);

cases('vte_duration', [
  ['provoke=major_transient bleeding=high', '抗凝 3 个月后停药', 'info'],
  ['provoke=minor_transient', '至少 3 个月，是否延长个体化', 'info', '妊娠者至少用到产后 6 周'],
  ['provoke=cancer', '持续抗凝至肿瘤治愈/不活动', 'warn'],
  ['provoke=recurrent bleeding=high', '至少 3 个月；高出血风险者倾向停药，个体化权衡', 'warn', '满 3 个月后倾向停药'],
  ['provoke=unprovoked', '延长抗凝（无固定停药日）', 'warn'],
  ['provoke=unprovoked bleeding=high', '3 个月后停药（高出血风险）', 'warn'],
  ['provoke=recurrent bleeding=low', '延长/无限期抗凝', 'warn'],
  ['provoke=cancer bleeding=high', '持续抗凝至肿瘤治愈/不活动', 'warn', '肿瘤活动期仍建议延长抗凝'],
  ['bleeding=low', { error: '请选择 VTE 诱因类型' }],
]);
