/*
 * Checks the way from a page's HTML to the rows on the screen: `parseWebArticle` cuts out the
 * article and turns it into blocks, and `articleRows` gives them keys and places the buttons. The
 * cache of loaded articles is tested with replies set through `network.answer`. That test depends
 * on the order of its loads, because the order decides which article is dropped.
 */
import { expect, it } from 'vitest';
import { type Answer, network } from '#/platform/testing/http';
import { parseWebArticle } from './articleBlocks';
import { articleRows } from './articleRows';
import { cachedWebArticle, fetchWebArticle, forgetWebArticle } from './webArticles';

/**
 * The header and footer text lie outside the article's marks, so the expected blocks also show
 * that the cut is right.
 */
const page = (body: string) => `<p>页眉</p><h1>题</h1>${body}<p class="agd-act">问</p><p>页脚</p>`;
const p = (text: string) => ({ t: 'p', text });
const li = (mark: string, text: string, depth = 0) => ({ t: 'li', mark, text, depth });

// In the first case the key points are skipped and a section with only a heading gives nothing, so
// the result is null. In the list case the empty first item still counts, so 甲 gets "2.". In the
// last table 甲 spans two rows, so the cell below starts in column 1 and fills columns 1 and 2.
it.each<[string, unknown[] | null]>([
  ['<div class="agd-sum">摘要</div><section><h2>要点</h2><p>略</p></section><section><h2>空</h2></section>', null],
  [
    '<SECTION><h2>治疗</h2>散文<h5>小</h5></Section></b>',
    [{ t: 'h2', text: '治疗' }, p('散文'), { t: 'h4', text: '小' }],
  ],
  ['<ol><li></li><li>甲<ul><li>乙</li></ul></li></ol>', [li('2.', '甲'), li('•', '乙', 1)]],
  ['<p>结节 <6 mm，&amp;nbsp;&#x2265;&#56; <br> 次行</p>', [p('结节 <6 mm，&nbsp;≥8\n 次行')]],
  ['<p>血小板 &lt;50×10<sup>9</sup>/L<sup>[1]</sup>，10<sup>-3</sup></p>', [p('血小板 <50×10⁹/L[1]，10⁻³')]],
  ['<p><a title="a>b" href=/x?a=1&amp;b><b> 见 </b>[2]</a></p>', [p('[**见**2](/x?a=1&b)')]],
  ['<p>&ge;8 且 &le;30 &micro;g，&nosuch;</p>', [p('≥8 且 ≤30 µg，&nosuch;')]],
  ['<p><a href="https://doi.org/S0140(20)3">文</a></p>', [p('[文](https://doi.org/S0140%2820%293)')]],
  [
    '<table><tr><td><p>0.5</p> <p>1 h 后重复</p></td><td><b>0.5<br></b>1 h</td></tr></table>',
    [{ t: 'table', head: false, rows: [['0.5\n1 h 后重复', '**0.5**\n1 h']] }],
  ],
  [
    '<div class="agd-warn">禁用：<ul><li>妊娠</li><li>出血</li></ul></div>',
    [{ t: 'warn', text: '禁用：\n妊娠\n出血' }],
  ],
  ['<ul><li>0.5<ul><li>乙</li></ul>1 h</li></ul>', [li('•', '0.5\n1 h'), li('•', '乙', 1)]],
  ['<div class="agd-one"><b>一句话</b>妊娠早期<b>禁用</b>华法林</div>', [{ t: 'one', text: '妊娠早期**禁用**华法林' }]],
  ['<p>若 a<b，则停药</p><svg><p>图</svg <p>补液</p>', [p('若 a<b，则停药'), p('补液')]],
  ['<div class="agd-one"><b>禁用</b>华法林</div>', [{ t: 'one', text: '**禁用**华法林' }]],
  ['<script>if (a<b) "</p>"</SCRIPT><!-- <p>注 --><p class="agd-note-x">略</p><svg/>略</svg>存', [p('存')]],
  [
    '<div class="agd-one"><b>结论</b> 先补液</div><aside class="x agd-warn">慎</aside><pre>a  b</pre>',
    [
      { t: 'one', text: '先补液' },
      { t: 'warn', text: '慎' },
      { t: 'pre', text: 'a  b' },
    ],
  ],
  [
    '<figure><img src="a"><img data-src="b"><figcaption>图</figcaption><details><summary>字</summary><p>1</p><p>2</p></details></figure>',
    [
      { t: 'img', src: 'a' },
      { t: 'img', src: 'b', caption: '图', ocr: '1\n2' },
    ],
  ],
  [
    '<details><p>内</p></details><details><summary>空</summary></details>',
    [{ t: 'fold', title: '展开', blocks: [p('内')] }],
  ],
  [
    `<table><thead><tr><th>药</th><th>成人</th><th>儿童</th></tr></thead>
      <tr><td rowspan="2">甲</td><td>1 g</td><td>0.5 g</td></tr><tr><td colspan=2>禁用</td></tr></table>`,
    [
      {
        t: 'table',
        head: true,
        rows: [
          ['药', '成人', '儿童'],
          ['甲', '1 g', '0.5 g'],
          ['甲', '禁用', '禁用'],
        ],
      },
    ],
  ],
])('an article from the site is shown with its paragraphs, lists, tables and pictures: %s', (html, blocks) =>
  expect(parseWebArticle(page(html))).toEqual(blocks),
);

it('the app accepts a web page as an article only if the page marks where the article starts and ends', () => {
  // The cut goes back to the "<" of the marked tag, so its `id` doesn't end up in the text.
  expect(parseWebArticle('<h1>题</h1>文<div id="n" class="agd-note">注</div>尾')).toEqual([p('文')]);
  expect(parseWebArticle('<h1>题</h1>文')).toBeNull();
  expect(parseWebArticle('文<p class="agd-act">')).toBeNull();
});

it('the buttons of an article are below its sources', () => {
  const source = '<p class="agd-basis">来源：甲</p>';
  const blocks = parseWebArticle(page(`${source}<details>${source}<details>深</details></details>尾`))!;
  const keys = (...open: string[]) =>
    articleRows(blocks, open)
      .map(({ key }) => key)
      .join(' ');
  // Fold 1.1 lies inside the closed fold 1, so opening it alone adds no rows.
  expect(keys('1.1')).toBe('0 actions 1 2');
  expect(keys('1.1', '1')).toBe('0 actions 1 1.0 1.1 1.1.0 2');
});

it('the phone keeps the thirty articles that were loaded last, each in its latest version', async () => {
  const load = (id: number, answer: Answer) => {
    network.answer = () => answer;
    return fetchWebArticle(`/a/${id}`);
  };
  // These are 31 loads, one over the limit, so article 0 is dropped.
  for (let id = 0; id <= 30; id++) await load(id, { body: page('<p>5 mg</p>') });
  // This reload makes 1 the newest entry, and the two useless replies after it leave the 0.5 mg
  // text in place.
  await load(1, { body: page('<p>0.5 mg</p>') });
  await expect(load(1, { status: 500 })).rejects.toThrow('500');
  expect(await load(1, { body: '<html>请先登录院内网络</html>' })).toBeNull();
  forgetWebArticle(5);
  // Without 5 there are 29 articles, so 31 still fits and 32 pushes out the oldest, which is now 2
  // and not 1.
  for (const id of [31, 32]) await load(id, { body: page('<p>文</p>') });
  expect([0, 1, 2, 3, 5].map(id => cachedWebArticle(`/a/${id}`))).toEqual([
    undefined,
    [p('0.5 mg')],
    undefined,
    [p('5 mg')],
    undefined,
  ]);
});

it('an article with thousands of unclosed tags does not freeze the phone', () => {
  // Attributes can't run past the next "<", so each unclosed tag is soon given up and becomes text
  // of the one paragraph.
  expect(parseWebArticle(page(`<p>补液${'<a '.repeat(70_000)}</p>`))).toHaveLength(1);
});
