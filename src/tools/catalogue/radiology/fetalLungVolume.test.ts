import { testing } from '#/tools/kit/testing';
import { FETAL_LUNG_VOLUME } from './fetalLungVolume';

const { cases } = testing(FETAL_LUNG_VOLUME);

cases('fetal_mri_lung', [
  ['ga=30 tflv=18 side=right liver=yes', '32.5%', 'warn', '55.3 mL', '肝疝入：', '右侧膈疝：'],
  ['ga=29 gad=7 tflv=13', '23.5%', 'high', '（30.0 周）'],
  ['ga=30 tflv=20', '36.1%', 'ok'],
  ['ga=42 gad=1 tflv=18', { error: '18–42' }],
  ['ga=30', { error: '双肺总体积' }],
]);
