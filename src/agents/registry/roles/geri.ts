/*
 * Describes the geriatrics role as data, including department choices and focus areas with sample
 * questions on assessment, frailty and medication.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * host is 'neuro', the id also used by the neurology decision trees. The department key
 * 'palliative' recurs in the oncology role with a slightly different label.
 */
export const geri: RoleSpec = {
  id: 'geri',
  name: '老年医学科',
  group: '内科',
  depts: '老年医学科 · 安宁疗护',
  audience: '老年医学科医生',
  icon: 'accessibility-outline',
  tagline: '综合评估、衰弱跌倒、认知谵妄、多重用药、共病与安宁疗护，带着用药清单问取舍',
  host: 'neuro',
  bedside: false,
  deptsOpt: [
    ['geri', '老年医学科'],
    ['palliative', '安宁疗护'],
    ['ltc', '医养结合 / 长期照护'],
  ],
  subs: [
    ['cga', '老年综合评估', '老年综合评估门诊只有 15 分钟，先做哪几项量表？'],
    ['frail', '衰弱、肌少症与跌倒', '老年男性握力 22 kg、步速 0.7 m/s，是肌少症吗？'],
    ['dementia', '认知障碍与谵妄', '术后第 2 天夜间躁动，4AT 6 分，先查什么？'],
    ['poly', '多重用药', '按 Beers 标准，80 岁失眠长期用地西泮怎么减停？'],
    ['chronic', '老年慢病共病管理', '82 岁糖尿病合并冠心病、衰弱，HbA1c 目标定多少？'],
    ['eol', '安宁疗护', '终末期呼吸困难，吗啡从多小剂量开始？'],
  ],
  placeholder: '例如：86 岁，同用 11 种药，近 3 月跌倒 2 次，eGFR 34，先停哪几种？',
};
