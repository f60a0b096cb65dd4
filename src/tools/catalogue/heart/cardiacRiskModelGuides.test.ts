/*
 * Checks that the GRACE card opens once acknowledged and that EuroSCORE II reports an empty
 * acknowledgement.
 */
import { testing } from '#/tools/kit/testing';
import { CARDIAC_RISK_MODEL_GUIDES } from './cardiacRiskModelGuides';

const { cases } = testing(CARDIAC_RISK_MODEL_GUIDES);

cases('grace', [['ack=1', '参考框架（用官方计算器）', 'info', '中危 109–140']]);

cases('euroscore2', [['ack=', { error: '请确认后查看' }]]);
