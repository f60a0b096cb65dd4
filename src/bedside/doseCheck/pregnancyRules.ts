import { STATIN } from './drugWord';

type PregnancyRule = { label: string; level: 'danger' | 'warn'; mentions: RegExp; text: string };

export const PREG_RULES: readonly PregnancyRule[] = [
  { label: '华法林', level: 'danger', mentions: /华法林/, text: '妊娠：致畸（尤其 6–12 周），一般换肝素/低分子肝素' },
  { label: 'ACEI', level: 'danger', mentions: /[一-龥]{1,3}普利(?!酮)|ACEI/, text: '妊娠：禁用（胎儿肾毒性）' },
  { label: 'ARB/ARNI', level: 'danger', mentions: /[一-龥]{1,3}沙坦|ARB|沙库巴曲/, text: '妊娠：禁用（胎儿肾毒性）' },
  { label: '他汀', level: 'danger', mentions: STATIN, text: '妊娠：禁用' },
  { label: '致畸药', level: 'danger', mentions: /甲氨蝶呤|来氟米特|米索前列醇|利巴韦林|异维A酸/, text: '妊娠：禁用' },
  { label: '丙戊酸', level: 'danger', mentions: /丙戊酸/, text: '妊娠：致畸风险高，尽量避免' },
  { label: '四环素类', level: 'warn', mentions: /多西环素|米诺环素|四环素/, text: '妊娠：避免（牙齿和骨骼）' },
  { label: '喹诺酮', level: 'warn', mentions: /[一-龥]{1,3}沙星/, text: '妊娠：一般避免' },
  { label: 'DOAC', level: 'warn', mentions: /利伐沙班|阿哌沙班|达比加群|艾多沙班|DOAC/, text: '妊娠/哺乳：不推荐' },
  { label: '放射性碘', level: 'danger', mentions: /碘-?131|放射性碘/, text: '妊娠/哺乳：禁用' },
];

const BOTH = '妊娠/哺乳';

export const LACTATION_RULES: readonly PregnancyRule[] = [
  ...PREG_RULES.filter(({ text }) => text.startsWith(BOTH)).map(rule => ({
    ...rule,
    text: rule.text.replace(BOTH, '哺乳'),
  })),
  { label: '甲氨蝶呤', level: 'danger', mentions: /甲氨蝶呤/, text: '哺乳：禁用' },
];
