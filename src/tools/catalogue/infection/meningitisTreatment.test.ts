import { testing } from '#/tools/kit/testing';
import { MENINGITIS_TREATMENT } from './meningitisTreatment';

const { cases } = testing(MENINGITIS_TREATMENT);

cases('bacterial_meningitis', [
  ['scenario=listeria', '肺炎链球菌、脑膜炎奈瑟菌、单核细胞增生李斯特菌', 'high', '不因 CT 或腰穿而延误'],
  [{ scenario: 'child' }, { error: '请选择临床情景' }],
]);
