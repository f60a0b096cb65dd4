import { expect, it } from 'vitest';
import { citedNumbers, mdToPlain, withBoldClosed } from './answerText';

it.each([
  ['见[1][3-5]和[2，9]', 4, [1, 2, 3, 4]],
  ['[1-20]', 30, [1]],
  ['[5-3]', 30, [5]],
  ['[0] [100] [1a] [ 2]', 30, []],
  ['[2 、 4~6]', 30, [2, 4, 5, 6]],
])('finds the numbers of the sources that an answer cites: "%s" with %i sources cites %j', (text, count, cited) => {
  expect(citedNumbers(text, count)).toEqual(cited);
});

it.each([
  ['# 结论\n\n- **先补液** 30 mL/kg\n2. _再_ 升压', '结论 先补液 30 mL/kg 再 升压'],
  ['| 药 | 量 |\n|:---|---:|\n| 去甲肾 | 0.05 |', '药 量 去甲肾 0.05'],
  ['> 见 [指南](https://a.b/c(20)3) ![图](x.png)`MAP`\r\n~~旧~~<br/>', '见 指南 MAP 旧'],
  ['前```js\ncode\n```后', '前 后'],
  ['5*3*2 与 snake_case_name，P<0.05 且 n>30', '5*3*2 与 snake_case_name，P<0.05 且 n>30'],
  ['>8 mm：3 个月复查 CT', '>8 mm：3 个月复查 CT'],
  ['> 65 岁\n> −2.0\n>=3\n> =3\n>ULN\n>  1.5 倍', '> 65 岁 > −2.0 >=3 > =3 >ULN > 1.5 倍'],
  ['> 1. 先补液\n>\n> - 再升压', '先补液 再升压'],
  ['hs-cTn<LoD 可排除，>ULN 需复查', 'hs-cTn<LoD 可排除，>ULN 需复查'],
  ['a<b 且 c>d', 'a<b 且 c>d'],
  ['体重<sup>0.425</sup>，10<sup>0.5</sup>', '体重^0.425，10^0.5'],
  ['50×10<sup>9</sup>/L<sup>[1]</sup>，PaO<sub>2</sub>', '50×10⁹/L[1]，PaO2'],
  ['0.5<br>1 h 后重复<P class="a>b">先<a href=/x title=\'y\'>补</a>液</P>', '0.5 1 h 后重复 先补液'],
  ['体重 * 面积 * 1.5，*注*', '体重 * 面积 * 1.5，注'],
  [null, ''],
])('Markdown is turned into one line of plain text: %j', (markdown, plain) => {
  expect(mdToPlain(markdown)).toBe(plain);
});

it.each([
  ['先**稳心', '先**稳心**'],
  ['先**稳心肌*', '先**稳心肌**'],
  ['**先**稳\n**', '**先**稳\n'],
  ['**先**稳心肌', '**先**稳心肌'],
  ['2*3', '2*3'],
])('bold text is shown in bold while the agent is still writing the answer: %j is shown as %j', (text, shown) => {
  expect(withBoldClosed(text)).toBe(shown);
});
