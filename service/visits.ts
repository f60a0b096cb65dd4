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

/** Returns a number from 0 to 1 that looks random, but is the same at every start. */
const pseudoRandom = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43_758.5453) % 1;

const pickMostlyFirst = <T>(list: readonly T[], seed: number) =>
  list[Math.floor(pseudoRandom(seed) ** 2 * list.length)]!;

const ADDRESSES = Array.from({ length: 250 }, (_, host) => `198.51.100.${host + 1}`);

/** Six weeks of invented visits. Each page that is opened in the running app is added at the end. */
export const visits = Array.from(
  { length: 2400 },
  (_, index): Visit => ({
    at: Date.now() - pseudoRandom(index) * 42 * DAY,
    ip: pickMostlyFirst(ADDRESSES, index + 0.1),
    path: pickMostlyFirst(PATHS, index + 0.2),
    source: pickMostlyFirst(SOURCES, index + 0.3),
    device: pickMostlyFirst(DEVICES, index + 0.4),
  }),
);
