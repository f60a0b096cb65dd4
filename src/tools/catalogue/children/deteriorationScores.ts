/*
 * Rates how close a child is to deterioration, and how conscious the child is. The early warning
 * score has its own `compute`, because a single domain can override the total and two of its
 * answers may be left out. The coma scale needs neither and is declared through `pointScore`. Both
 * pick their advice from bands that run from the highest limit down to `-Infinity`, so that no
 * total is left without one.
 */
import { GUIDELINE_TOOL, items, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The most severe band must stay first, because `compute` takes entry 0 directly when one domain
 * scores 3.
 */
const PEWS_BANDS = [
  {
    from: 5,
    level: 'high',
    advice: '高危：立即医师/团队评估，考虑启动快速反应团队（RRT）、加强监护与处置；单项=3 即视为高危',
  },
  { from: 3, level: 'warn', advice: '升级监护：通知主管医师，增加观察频率（如每 1h），复评趋势' },
  { from: -Infinity, level: 'ok', advice: '常规监护，按方案定期复评；照护者/护士的担忧可越过分值直接升级' },
] as const;

const pews: ClinicalTool = {
  key: 'pews',
  name: '儿童早期预警评分（PEWS）',
  short: 'PEWS 预警',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: 'Brighton PEWS：行为/心血管/呼吸各 0–3（+持续雾化、术后呕吐各 +2），识别患儿临床恶化。',
  inputs: [
    select(
      'behaviour',
      '行为',
      scoredAnswers('玩耍/正常（0）', '嗜睡（1）', '易激惹（2）', '萎靡/迟钝或对痛反应减弱（3）'),
    ),
    select(
      'cardiovascular',
      '心血管',
      scoredAnswers(
        '粉红 或 CRT 1–2s（0）',
        '苍白 或 CRT 3s（1）',
        '灰暗 或 CRT 4s 或 HR>正常+20（2）',
        '灰暗/花斑 或 CRT≥5s 或 HR>正常+30 或 心动过缓（3）',
      ),
    ),
    select(
      'respiratory',
      '呼吸',
      scoredAnswers(
        '正常（0）',
        '>正常+10 或 用辅助肌 或 FiO₂≥30%/3L（1）',
        '>正常+20 或 凹陷 或 FiO₂≥40%/6L（2）',
        '<正常−5 伴凹陷/呻吟 或 FiO₂≥50%/8L（3）',
      ),
    ),
    ...items(scoredAnswers('无（0）', '有（+2）'), { nebs: '持续雾化（q20min 支扩剂）或 CPAP', vomit: '术后持续呕吐' }),
  ],
  compute(v) {
    const behaviour = num(v.behaviour);
    const circulation = num(v.cardiovascular);
    const breathing = num(v.respiratory);
    // Only the three domains are required. The test is for numbers and not for truthy values,
    // since 0 is a normal answer.
    if (!allNumbers(behaviour, circulation, breathing)) return { error: '请完成行为/心血管/呼吸 3 项' };

    // The extras are optional. Without `|| 0` an unanswered one would make the whole total NaN.
    const extraPoints = (num(v.nebs) || 0) + (num(v.vomit) || 0);
    const total = behaviour + circulation + breathing + extraPoints;
    // The extras stay out of this test, because the rule is about one of the three domains. They
    // add 2 points each and count only towards the total.
    const hasSingleThree = [behaviour, circulation, breathing].includes(3);
    // Breathing at 3 with everything else at 0 gives a total of 3, which alone would be `warn`;
    // the override makes it `high`.
    const { level, advice } = hasSingleThree ? PEWS_BANDS[0] : bandOf(total, PEWS_BANDS);

    // The breakdown names the extras only when they add points: 1 + 1 + 0 with both extras reads
    // "+ 附加 4 = 6 分".
    return {
      primary: { label: 'PEWS', value: `${total} 分`, unit: '' },
      level,
      lines: [
        line(
          '评分',
          `行为 ${behaviour} + 心血管 ${circulation} + 呼吸 ${breathing}${extraPoints ? ` + 附加 ${extraPoints}` : ''} = ${total} 分（核心 0–9，含附加 0–13）`,
        ),
        line('处理方向', hasSingleThree ? `${advice}（存在单项=3）` : advice),
        line(
          '升级阈值',
          '总分 ≥3 加强监护并通知医师；≥5 考虑启动快速反应团队；任一单项=3 为高危。心率与呼吸频率对照同年龄正常范围判断',
        ),
        line(
          '说明',
          '三个领域各 0–3，持续雾化或 CPAP、术后持续呕吐各 +2；用于早期识别住院与急诊患儿的病情恶化；照护者或护士有担忧时，不论分值均可升级',
        ),
        line('依据', '改良 Brighton 儿童早期预警评分（2005）'),
      ],
      interpret: `行为、心血管、呼吸各 0–3，持续雾化/CPAP 与术后持续呕吐各加 2 分。总分 ≥3 加强监护并通知医师，≥5 考虑快速反应团队，任一单项=3 即为高危。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 Brighton PEWS；≥3 加强监护、≥5 考虑 RRT、单项=3 高危，供执业医师参考。',
};

/**
 * The answers run from best to worst, and the points are the numbers in the labels, not the
 * positions. Each item gives at least 1, so the lowest total is 3. A changed number in a label
 * therefore changes the score.
 */
const pedsGcs = pointScore({
  key: 'peds_gcs',
  name: '儿童 Glasgow 昏迷评分（GCS）',
  short: '儿童 GCS',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '婴儿/儿童改良 GCS：睁眼(4)+语言(5)+运动(6)，总分 3–15，评估意识水平。',
  inputs: [
    select(
      'eye',
      '睁眼反应（E）',
      scoredAnswers('自发睁眼（4）', '呼唤/声音睁眼（3）', '疼痛刺激睁眼（2）', '无（1）'),
    ),
    select(
      'verbal',
      '语言反应（V）｜儿童 / 婴儿',
      scoredAnswers(
        '定向应答 / 咿呀发声、微笑（5）',
        '言语混乱 / 易激惹哭闹（4）',
        '用词不当 / 疼痛时哭（3）',
        '难以理解的声音 / 疼痛时呻吟（2）',
        '无（1）',
      ),
    ),
    select(
      'motor',
      '运动反应（M）｜儿童 / 婴儿',
      scoredAnswers(
        '遵嘱动作 / 自发有目的活动（6）',
        '刺痛定位 / 触碰回缩（5）',
        '刺痛回缩（4）',
        '异常屈曲（去皮层）（3）',
        '异常伸展（去大脑）（2）',
        '无（1）',
      ),
    ),
  ],
  missing: '请完成睁眼/语言/运动 3 项',
  primary: '儿童 GCS',
  // The parts are shown because different findings share a total: E2V2M4 and E1V1M6 are both 8.
  value: (score, _, v) => `${score} 分（E${v.eye}V${v.verbal}M${v.motor}）`,
  bands: [
    { from: 13, level: 'info', text: '轻度', advice: '轻度：观察、动态复评；结合机制与其他体征' },
    { from: 9, level: 'warn', text: '中度', advice: '中度意识障碍：密切神经监护、查因、动态复评 GCS' },
    {
      from: -Infinity,
      level: 'high',
      text: '重度（昏迷）',
      advice: 'GCS≤8：气道保护高危（考虑气管插管）、神经急症评估与影像、密切监护；显著死亡风险',
    },
  ],
  // Totals of 13, 14 and 15 share the mild band, so the head injury caution has to test the score
  // itself. It leaves out 15, the full score.
  lines: (score, { text, advice }, v) => [
    ...cautionLineIf(score === 13 || score === 14, '头部外伤后 <15 分者多须立即做头颅 CT'),
    line('总分', `${score} 分（E${v.eye} V${v.verbal} M${v.motor}）→ ${text}（≤8 重度、9–12 中度、13–15 轻度）`),
    line('处理方向', advice),
    line(
      '说明',
      '2 岁以下婴幼儿或尚不会说话者，语言与运动项按改良标准评分；插管或尚不会说话者以运动项最为重要；应同时记录分项与总分；有镇静、肌松或缺氧干扰时须注明',
    ),
    line('依据', '改良儿童 GCS；Glasgow 昏迷评分（1974）'),
  ],
  interpret: `睁眼（最高 4）+ 语言（最高 5）+ 运动（最高 6），总分 3–15：≤8 重度、9–12 中度、13–15 轻度。${NOTICE_REFERENCE_ONLY}`,
  note: '依据改良儿童 GCS；E+V+M 总分 3–15，≤8 重度需气道保护，供执业医师参考。',
});

export const DETERIORATION_SCORES: readonly ClinicalTool[] = [pews, pedsGcs];
