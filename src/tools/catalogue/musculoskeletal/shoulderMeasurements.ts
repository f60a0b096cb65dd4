/*
 * Describes two shoulder tools as data and turns them into ClinicalTool entries with mskTool. In
 * each spec, pre holds supporting inputs, items holds the values graded by bands, and extra adds
 * lines worked out from the same answers. Items without calc are typed in directly, the others are
 * derived from the pre fields. A band includes its lower limit and excludes its upper one, with
 * null for an open end. In the glenoid tool, extra also passes the track width to trackLines for
 * comparison with the Hill-Sachs interval.
 */
import type { TextPicker } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, optionalMeasure } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskLine, MskToolSpec } from '#/tools/imaging/measurements/types';
import { ratio } from '#/tools/imaging/numbers';
import { allNumbers, num } from '#/tools/kit/read';
import { denoise, fixed, shortestText } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The line from extra counts towards the overall level: AHI 8 and index 0.67 are both 'ok', yet
 * big=3 makes the result 'warn'. On its own, big gives no item value and ends in an error. The
 * limits 14.01 and 35.01 keep 14 mm and 35° in the normal bands, because an upper limit is
 * excluded.
 */
export const shoulderRcMeasures: MskToolSpec = {
  key: 'shoulder_rc_measures',
  group: 'shoulder',
  icon: '💪',
  name: [
    '肩关节测量（肩峰-肱骨间距 / 临界肩角 / 肩峰指数）',
    'Shoulder Measurements (Acromiohumeral Interval / Critical Shoulder Angle / Acromion Index)',
  ],
  short: ['肩关节测量', 'Shoulder measurements'],
  desc: [
    '肩峰-肱骨间距、临界肩角（CSA）、肩峰指数与 Bigliani 肩峰分型，提示肩袖撕裂与骨关节炎倾向。',
    'The acromiohumeral interval, critical shoulder angle (CSA), acromion index and Bigliani acromion type, which point to a tendency to rotator cuff tear or osteoarthritis.',
  ],
  method: [
    '标准肩关节真正位（Grashey 位，射线与盂肱关节间隙相切）。AHI：肩峰下表面至肱骨头顶的最短距离。CSA：关节盂上、下缘连线与盂下缘至肩峰外下角连线的夹角。肩峰指数 = 关节盂平面至肩峰外缘的距离 ÷ 关节盂平面至肱骨头外缘的距离。Bigliani 分型在冈上肌出口位（Y 位）判断。投照旋转会明显改变 CSA。',
    'True AP (Grashey) view, tangential to the glenohumeral joint space. AHI is the shortest distance from the undersurface of the acromion to the top of the humeral head. CSA lies between the line joining the upper and lower glenoid rims and the line from the lower rim to the inferolateral corner of the acromion. The acromion index is the distance from the glenoid plane to the lateral acromion divided by that to the lateral humeral head. Judge the Bigliani type on the outlet (Y) view. Malrotation changes CSA markedly.',
  ],
  pre: form(
    optionalMeasure(
      'ga',
      ['肩峰指数：关节盂平面 → 肩峰外缘', 'Acromion index: glenoid plane → lateral acromion'],
      'mm',
      examplePlaceholder(32),
    ),
    optionalMeasure(
      'gh',
      ['肩峰指数：关节盂平面 → 肱骨头外缘', 'Acromion index: glenoid plane → lateral humeral head'],
      'mm',
      examplePlaceholder(48),
    ),
    choose(
      'big',
      ['Bigliani 肩峰形态（Y 位）', 'Bigliani acromion shape (Y view)'],
      [
        ['1', 'I 型：平直', 'Type I: flat'],
        ['2', 'II 型：弧形', 'Type II: curved'],
        ['3', 'III 型：钩形', 'Type III: hooked'],
      ],
      { optional: true },
    ),
  ),
  items: [
    {
      key: 'ahi',
      label: ['肩峰-肱骨间距 AHI', 'Acromiohumeral interval AHI'],
      unit: 'mm',
      ph: examplePlaceholder(8),
      bands: [
        [
          null,
          7,
          '<7 mm：提示巨大 / 全层肩袖撕裂（常累及冈上、冈下肌）',
          '<7 mm: suggests a massive / full-thickness cuff tear (often of supraspinatus and infraspinatus)',
          'high',
        ],
        [7, 14.01, '7–14 mm：正常', '7–14 mm: normal', 'ok'],
        [
          14.01,
          null,
          '>14 mm：增宽（积液、下方半脱位等）',
          '>14 mm: widened (effusion, inferior subluxation etc.)',
          'info',
        ],
      ],
    },
    {
      key: 'csa',
      label: ['临界肩角 CSA', 'Critical shoulder angle CSA'],
      unit: '°',
      ph: examplePlaceholder(34),
      bands: [
        [null, 30, '<30°：与盂肱骨关节炎相关', '<30°: associated with glenohumeral osteoarthritis', 'info'],
        [30, 35.01, '30–35°：正常', '30–35°: normal', 'ok'],
        [35.01, null, '>35°：与退变性肩袖撕裂相关', '>35°: associated with degenerative cuff tears', 'warn'],
      ],
    },
    {
      key: 'aidx',
      label: ['肩峰指数', 'Acromion index'],
      dp: 2,
      // For ga=32 and gh=48 this is 0.667, shown as 0.67 and graded normal since it is below 0.7.
      calc: v => ratio(num(v.ga), num(v.gh)),
      bands: [
        [null, 0.7, '<0.7：正常（约 0.6）', '<0.7: normal (about 0.6)', 'ok'],
        [
          0.7,
          null,
          '≥0.7：肩峰外侧覆盖大，与肩袖撕裂相关',
          '≥0.7: large lateral acromial cover, associated with cuff tears',
          'warn',
        ],
      ],
    },
  ],
  extra(v, t) {
    if (v.big !== '3') return {};
    return {
      lines: [
        {
          k: 'Bigliani',
          v: t(
            'III 型钩形肩峰与肩峰下撞击、肩袖撕裂相关',
            'A hooked type III acromion is associated with subacromial impingement and cuff tears',
          ),
          level: 'warn',
        },
      ],
    };
  },
  refs: [
    {
      cite: 'Moor BK, et al. Is there an association between the individual anatomy of the scapula and the development of rotator cuff tears or osteoarthritis of the glenohumeral joint? Bone Joint J. 2013.',
    },
    {
      cite: 'Saupe N, et al. Association between rotator cuff abnormalities and reduced acromiohumeral distance. AJR. 2006.',
    },
    {
      cite: 'Nyffeler RW, et al. Association of a large lateral extension of the acromion with rotator cuff tears. J Bone Joint Surg Am. 2006.',
    },
  ],
};

/** Returns how much of the joint surface is lost, in per cent of its width `D`. NaN if the loss is wider than `D`. */
function glenoidLoss({ D, dd }: ToolValues): number {
  const lostShare = ratio(num(dd), num(D));
  // With dd=4 and D=26 the share is 0.154, a loss of 15.4%. NaN fails both comparisons, so a
  // missing measurement ends as NaN too, as does a negative share. Swapped inputs such as D=4 and
  // dd=26 give 6.5 and are rejected here instead of showing 650%.
  return lostShare >= 0 && lostShare <= 1 ? lostShare * 100 : Number.NaN;
}

/**
 * Compares the Hill-Sachs interval with the track and returns the status and the distance to
 * dislocation. The interval is optional: without it the list is empty, and extra shows the track
 * formula alone.
 */
function trackLines(trackMm: number, hillSachsMm: number, t: TextPicker): MskLine[] {
  if (!allNumbers(hillSachsMm)) return [];
  // Positive means that the interval fits inside the track, negative that it reaches beyond.
  // Floating-point noise matters at the limits: 17.58 − 7.58 comes out just under 10 and would
  // otherwise get the near-edge remark.
  const distanceToTrackEdge = denoise(trackMm - hillSachsMm);
  // Equality counts as on-track, which matches the ≤ in the comparison text.
  const isOffTrack = distanceToTrackEdge < 0;
  const comparison = `HSI ${shortestText(hillSachsMm)} ${isOffTrack ? '>' : '≤'} ${fixed(trackMm, 1)} mm`;
  const status = isOffTrack
    ? t(
        `Off-track（${comparison}）：Hill-Sachs 会咬合，复发风险高`,
        `Off-track (${comparison}): the Hill-Sachs lesion engages, high risk of recurrence`,
      )
    : t(`On-track（${comparison}）`, `On-track (${comparison})`);
  // The remark is for on-track results alone, since the off-track text already states a high risk.
  // A distance of 2.58 mm gets it, exactly 10 mm does not.
  const nearEdge =
    !isOffTrack && distanceToTrackEdge < 10
      ? t(
          '（<10 mm：on-track 但接近边缘，复发风险仍升高）',
          ' (<10 mm: on-track but near the edge, the risk of recurrence is still raised)',
        )
      : '';
  // The 'high' level outweighs a mild bone loss: D=26, dd=2 and HSI 24 lose only 7.7%, but the
  // track is 19.58 mm, so the whole result becomes 'high'.
  return [
    { k: t('判定', 'Status'), v: status, level: isOffTrack ? 'high' : 'ok' },
    { k: t('距脱位距离 DTD', 'Distance to dislocation DTD'), v: `${fixed(distanceToTrackEdge, 1)} mm${nearEdge}` },
  ];
}

/**
 * D and dd feed both the loss percentage and the track, while HSI is used only in extra. The loss
 * is the only graded item, so there is no result until D and dd yield a valid share.
 */
export const glenoidBoneLoss: MskToolSpec = {
  key: 'glenoid_bone_loss',
  group: 'shoulder',
  icon: '⭕',
  name: ['肩胛盂骨缺损与 Glenoid Track（on / off-track）', 'Glenoid Bone Loss and Glenoid Track (On / Off-track)'],
  short: ['盂骨缺损', 'Glenoid bone loss'],
  desc: [
    'CT 正面观最佳拟合圆法算盂骨缺损百分比；输入 Hill-Sachs 间隙（HSI）判定 on-track / off-track 与距脱位距离（DTD）。',
    'The best-fit circle on an en-face CT view gives the percentage of glenoid bone loss; the Hill-Sachs interval (HSI) gives the on-track / off-track status and the distance to dislocation (DTD).',
  ],
  method: [
    '三维 CT 去除肱骨头后的关节盂正面观（或斜矢状位）。沿关节盂下 2/3 边缘作最佳拟合圆，测直径 D 与前缘缺损宽度 d：骨缺损率 = d / D，glenoid track = 0.83 × D − d。Hill-Sachs 间隙（HSI）= Hill-Sachs 缺损宽度 + 缺损与肩袖止点之间的骨桥宽度。HSI 大于 track 即 off-track，易复发，需同时处理肱骨侧（如 remplissage）。',
    'En-face view of the glenoid on 3D CT with the humeral head removed (or an oblique sagittal image). Fit a circle to the lower two thirds of the rim and measure its diameter D and the width d of the anterior defect: bone loss = d / D, glenoid track = 0.83 × D − d. The Hill-Sachs interval (HSI) is the width of the defect plus the bone bridge to the cuff insertion. An HSI larger than the track is off-track, which recurs readily and calls for treating the humeral side (such as remplissage).',
  ],
  pre: form(
    optionalMeasure('D', ['最佳拟合圆直径 D', 'Best-fit circle diameter D'], 'mm', examplePlaceholder(26)),
    optionalMeasure('dd', ['前缘骨缺损宽度 d', 'Anterior defect width d'], 'mm', examplePlaceholder(4)),
    optionalMeasure('hsi', ['Hill-Sachs 间隙 HSI（选填）', 'Hill-Sachs interval HSI'], 'mm', examplePlaceholder(15)),
  ),
  items: [
    {
      key: 'loss',
      label: ['盂骨缺损率', 'Glenoid bone loss'],
      unit: '%',
      calc: glenoidLoss,
      bands: [
        [null, 13.5, '<13.5%：轻度', '<13.5%: mild', 'ok'],
        [
          13.5,
          20,
          '13.5–20%：亚临界骨缺损（单纯 Bankart 复发率升高）',
          '13.5–20%: subcritical loss (more recurrence after a Bankart repair alone)',
          'warn',
        ],
        [
          20,
          null,
          '≥20%：临界骨缺损，考虑骨块手术（如 Latarjet；部分文献用 25%）',
          '≥20%: critical loss, consider a bone block (such as Latarjet; some authors use 25%)',
          'high',
        ],
      ],
    },
  ],
  extra(v, t, matches) {
    // With no match the loss could not be graded: D or dd is missing or they contradict each
    // other, and a track built from them would mean nothing.
    if (matches.length === 0) return {};
    const diameter = num(v.D);
    const defect = num(v.dd);
    // For D=26 and dd=4 this is 17.58. The on/off decision uses this value; the 17.6 in the
    // printed formula is rounded for display only.
    const track = denoise(0.83 * diameter - defect);
    const formula = `0.83 × ${shortestText(diameter)} − ${shortestText(defect)} = ${fixed(track, 1)} mm`;
    return { lines: [{ k: 'Glenoid track', v: formula }, ...trackLines(track, num(v.hsi), t)] };
  },
  refs: [
    {
      cite: 'Yamamoto N, et al. Contact between the glenoid and the humeral head in abduction, external rotation, and horizontal extension: a new concept of glenoid track. J Shoulder Elbow Surg. 2007.',
    },
    {
      cite: 'Di Giacomo G, Itoi E, Burkhart SS. Evolving concept of bipolar bone loss and the Hill-Sachs lesion. Arthroscopy. 2014.',
    },
    { cite: 'Shaha JS, et al. Redefining "critical" bone loss in shoulder instability. Am J Sports Med. 2015.' },
  ],
};

export const SHOULDER_MEASUREMENTS: readonly ClinicalTool[] = [mskTool(shoulderRcMeasures), mskTool(glenoidBoneLoss)];
