/*
 * Checks the gap with an assumed and a measured osmolality, and the error for missing potassium.
 */
import { testing } from '#/tools/kit/testing';
import { STOOL_OSMOTIC_GAP } from './stoolOsmoticGap';

const { cases } = testing(STOOL_OSMOTIC_GAP);

cases('stool_osm_gap', [
  ['na=60 k=60', '50', 'warn', '290（假定）'],
  ['na=30 k=40 osm=310.5', '171', 'warn', '310.5（实测）'],
  ['na=90 k=40', '30', 'info', '区间：<50'],
  ['na=30', { error: '请输入' }],
]);
