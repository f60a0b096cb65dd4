/*
 * Checks the Cairo-Bishop verdicts, levels and cautions, from no abnormality to all four, with the
 * clinical answer blank, absent or present.
 */
import { testing } from '#/tools/kit/testing';
import { TUMOUR_LYSIS } from './tumourLysis';

const { cases } = testing(TUMOUR_LYSIS);

cases('cairo_bishop', [
  ['*=0', '未达 TLS', 'ok'],
  ['*=0 ua=1 k=1 clin=', '实验室 TLS', 'warn', '2 / 4'],
  ['*=1', '临床 TLS', 'high', '4 / 4'],
  ['*=0 k=1 clin=1', '未达 TLS', 'warn', '注意：未达 TLS 标准'],
  ['*=0 ua=1', '未达 TLS', 'warn'],
  ['*=0 clin=1', '未达 TLS', 'warn'],
  ['ua=1 k=1', { error: '请完成 4 项' }],
]);
