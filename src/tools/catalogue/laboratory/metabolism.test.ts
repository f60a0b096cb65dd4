import { testing } from '#/tools/kit/testing';
import { LAB_METABOLISM } from './metabolism';

const { cases } = testing(LAB_METABOLISM);

cases('lipid_panel', [['topic=ldl', 'LDL-C 目标随 ASCVD 风险而定', 'info', /糖尿病：.*合并 ASCVD 者 <1.4 mmol/]]);
