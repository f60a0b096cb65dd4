/*
 * Pins down the O-RADS results for adnexal lesions, in the combined ultrasound and MRI form and in
 * the MRI form alone. The tables go from answers to category, level and fragments of the output,
 * with most weight on size limits and on answers that become necessary only in some branches. A
 * last test checks which questions the forms reveal as answers come in.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolValues } from '#/tools/types';
import { ADNEXAL_ORADS } from './adnexalOrads';

const { cases, tool } = testing(ADNEXAL_ORADS);

/**
 * Shared starting answers; a key repeated later in a row replaces the earlier one, as
 * `ucon=nonsimple` does.
 */
const SIMPLE = 'mod=us ut=uni ucon=simple wall=smooth';
const TYPICAL = 'mod=us ut=typical';
const SMOOTH_SOLID = 'mod=us ut=solid contour=smooth';
// Many rows come in pairs around a limit. A smooth multilocular cyst with colour score 3 is
// category 3 at 9.9 cm and 4 at 10 cm, while colour score 4 gives category 4 without asking for a
// size. Smooth solid lesions need the shadowing answer at colour score 2 but not at 1. Ascites
// lifts even normal ovaries to 5, yet an incomplete examination stays 0.
cases('o_rads', [
  [
    `${SIMPLE} side=r size=2.5 meno=pre`,
    '1',
    'ok',
    '：右侧附件区：一单房囊性病灶，囊内透声好，内壁及分隔光滑，最大径约 2.5 cm。O-RADS US 1 类，正常，0%。建议：无需处理。',
  ],
  [`${SIMPLE} side=b size=5 meno=pre`, '2', 'ok', '：双侧附件区均见病变，评分最高者：一单房囊性病灶，'],
  ['mod=us ut=normal side=b', '1', 'ok', '：双侧附件区：双侧卵巢未见'],
  ['mod=us ut=normal side=r', '1', 'ok', '：双侧附件区：双侧卵巢未见'],
  [`${SIMPLE} size=5 meno=pre`, '2', 'ok', '影像处理：无需影像'],
  [`${SIMPLE} size=3.50 meno=early`, '2', 'ok', '单纯囊肿 3.5 cm', '影像处理：12 个月', '提示：随访规则'],
  [`${SIMPLE} ucon=nonsimple size=3 meno=pre`, '2', 'ok', '影像处理：无需影像'],
  [`${SIMPLE} ucon=nonsimple size=3 meno=late`, '2', 'ok', '影像处理：12 个月'],
  ['mod=us ut=bi wall=smooth size=3.5 meno=pre', '2', 'ok', '影像处理：6 个月'],
  ['mod=us ut=bi wall=smooth size=10', '3', 'info', '随访：若随访'],
  ['mod=us ut=bi wall=smooth size=4', { error: '绝经状态' }],
  ['mod=us ut=uni wall=irr', '3', 'info'],
  ['mod=us ut=bi wall=irr', '4', 'warn'],
  [`${TYPICAL} typ=hem size=5.1 meno=pre`, '2', 'ok', '典型出血性囊肿 <10 cm', '影像处理：2–3 个月复查超声；'],
  [`${TYPICAL} typ=hem size=4 meno=late`, { error: '不应出现出血性囊肿' }],
  [`${TYPICAL} typ=hem size=10 meno=late`, '3', 'info'],
  [`${TYPICAL} typ=der size=3`, '2', 'ok', '可考虑 12 个月'],
  [`${TYPICAL} typ=endo size=4 meno=early`, '2', 'ok', '首次发现', '恶变风险'],
  [`${TYPICAL} typ=endo size=12`, { error: '绝经状态' }],
  ['mod=us ut=extra ext=hs', '2', 'ok', '符合输卵管积水'],
  ['mod=us ut=multi wall=irr', { error: '彩色评分' }],
  ['mod=us ut=multi wall=smooth cs=4', '4', 'warn'],
  ['mod=us ut=multi wall=smooth cs=3', { error: '最大径' }],
  ['mod=us ut=multi wall=smooth cs=3 size=9.9', '3', 'info'],
  ['mod=us ut=multi wall=smooth cs=3 size=10', '4', 'warn'],
  ['mod=us ut=uni_s pp=p13', '4', 'warn'],
  ['mod=us ut=uni_s pp=p4', '5', 'high'],
  ['mod=us ut=bm_s cs=2', '4', 'warn'],
  ['mod=us ut=bm_s cs=3', '5', 'high'],
  [`${SMOOTH_SOLID} cs=1`, '3', 'info', '实性病灶可选'],
  [`${SMOOTH_SOLID} cs=2`, { error: '声影' }],
  [`${SMOOTH_SOLID} cs=3 shadow=yes`, '3', 'info'],
  [`${SMOOTH_SOLID} cs=2 shadow=no`, '4', 'warn'],
  [`${SMOOTH_SOLID} cs=4 shadow=yes`, '5', 'high'],
  ['mod=us ut=solid contour=irr shadow=yes cs=2', '5', 'high', '外形不规则，CDFI 彩色评分 2 分。'],
  ['mod=us ut=normal asc=yes size=2', '5', 'high', '黄体），盆腹腔见腹水'],
  ['mod=us ut=incomplete asc=yes', '0', 'info', '0 类，评估不完整。'],
  ['mod=mri mt=para', '2', 'ok', 'O-RADS MRI：2分'],
  ['', { error: '检查方式' }],
]);

// Peritoneal disease overrides a normal finding and gives 5, but not an incomplete examination,
// which stays 0. An endometrioma-type answer lowers a multilocular cyst from 3 to 2.
cases('o_rads_mri', [
  ['mt=normal', '1', 'ok'],
  ['mt=normal mperit=yes', '5', 'high'],
  ['mt=incomplete mperit=yes', '0', 'info'],
  ['mt=uni mwall=none', '2', 'ok'],
  ['mt=uni mwall=smooth mfluid=endo', '2', 'ok', '支持内异囊肿', '阴影），囊壁光滑强化'],
  ['mt=uni mwall=smooth mfluid=other', '3', 'info'],
  ['mt=multi', '3', 'info'],
  ['mt=multi mendo=yes', '2', 'ok'],
  ['mt=lipid mlipid=none', '2', 'ok'],
  ['mt=lipid mlipid=large', '4', 'warn', 'O-RADS MRI 4 类，中风险，PPV 约 50%。'],
  ['mt=tube mfluid=simple mtube=thin', '2', 'ok'],
  ['mt=tube mfluid=endo mtube=thick', '3', 'info', '（如积血），壁 / 皱襞增厚但光滑'],
  ['mt=solid mdark=yes', '2', 'ok'],
  ['mt=solid mdark=no mdce=low', '3', 'info', '暗），DCE 低风险曲线\n'],
  ['mt=solid mdark=no mdce=ngt', '5', 'high', '非 DCE 无法区分'],
  [{ mod: 'us', mt: 'solid', mdark: 'no', mdce: 'other' }, { error: '强化方式' }],
]);

test('the O-RADS forms show a question only when the one before it is answered', () => {
  // Joins the visible keys in form order, so each expectation checks the sequence as well as the
  // selection.
  const shown = (key: string, values: ToolValues) =>
    visibleInputs(tool(key).inputs, values)
      .map(input => input.key)
      .join(' ');
  expect(shown('o_rads', {})).toBe('mod');
  // The smooth contour is what brings up the shadowing question.
  expect(shown('o_rads', { mod: 'us', ut: 'solid', contour: 'smooth' })).toBe(
    'mod side meno size ut contour shadow cs asc',
  );
  // An ultrasound lesion type left over from before the switch to MRI must not bring back any
  // ultrasound question.
  expect(shown('o_rads', { mod: 'mri', ut: 'typical' })).toBe('mod side size mt mperit');
  // The standalone form has no modality question, and the answer 'no' to `mdark` opens `mdce`.
  expect(shown('o_rads_mri', { mt: 'solid', mdark: 'no' })).toBe('side size mt mdark mdce mperit');
});
