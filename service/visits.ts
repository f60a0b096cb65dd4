import { DAY } from '#/core/time/durations';

export type Visit = { at: number; ip: string; path: string; source: string; device: string };

const PATHS = [
  '/',
  '/linchuang/egfr',
  '/app/tool/egfr',
  '/app/tool/cha2ds2vasc',
  '/app/tool/nihss',
  '/lujing/pe_dx',
  '/app/pathway/sepsis_h1',
  '/labs/roc',
  '/square',
  '/zhinengti/yingxiang',
  '/labs/fetal',
];
const SOURCES = ['直接访问', '搜索引擎', '微信', '站外链接', 'app'];
const DEVICES = ['手机', '电脑', '平板'];

export const SEARCHES = ['egfr', '高钾血症', '肺结节', '脓毒症', '替奈普酶', '儿童补液'];
export const CRAWLERS = ['演示问答引擎', '演示检索助手'];

/** The same at every start, but without a pattern that shows. From 0 up to 1. */
const scatter = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43_758.5453) % 1;

/** The first of a list are picked most often. */
const pick = <T>(list: readonly T[], seed: number) => list[Math.floor(scatter(seed) ** 2 * list.length)]!;

const ADDRESSES = Array.from({ length: 250 }, (_, host) => `198.51.100.${host + 1}`);

/** Six weeks of made-up traffic; the app's own visits are added to it. */
export const visits = Array.from(
  { length: 2400 },
  (_, n): Visit => ({
    at: Date.now() - scatter(n) * 42 * DAY,
    ip: pick(ADDRESSES, n + 0.1),
    path: pick(PATHS, n + 0.2),
    source: pick(SOURCES, n + 0.3),
    device: pick(DEVICES, n + 0.4),
  }),
);
