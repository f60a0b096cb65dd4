/*
 * Finds the knowledge page that belongs to a site path and builds the HTML of its body. A path is
 * first looked up among the pages written out here; if it has no such page, the number at its end
 * leads to an item of the knowledge base, which is turned into the same shape. Both kinds then go
 * through one template that inserts their fields unchanged, so plain text must be escaped before
 * it gets into an article. A path that leads to no article gives undefined.
 */
import { type ContentBlock, isPicture } from '#/core/agents/client/records';
import { getAgent, kindLabel } from '#/core/agents/registry/registry';
import { findItem } from './knowledge/knowledgeBase';

/** A knowledge page of the site. Every text in it is HTML. */
type Article = {
  title: string;
  source: string;
  kind: string;
  /**
   * Readable labels, not the keys that a knowledge item stores.
   */
  subs: string[];
  summary: string;
  /**
   * May be empty. The page then has no block for it.
   */
  answers: string;
  html: string;
};

/**
 * The keys are complete paths and must match exactly. `FULL_TEXTS` reads two of them while the
 * module loads, so a renamed key must be changed there too, or the item's page loses its full text
 * without an error.
 */
const ARTICLES: Readonly<Record<string, Article>> = {
  '/zhinengti/jizhen/1': {
    title: '感染性休克：第 1 小时做什么，前 6 小时盯什么',
    source: '急诊重症智能体 · 知识卡 · 2026-01-05',
    kind: '知识卡',
    subs: ['脓毒症', '休克'],
    summary:
      '<strong>摘要</strong>怀疑感染性休克时，1 小时内送血培养、测乳酸、用上广谱抗菌药物；补液后平均动脉压仍低于 65 mmHg 即用去甲肾上腺素，不等中心静脉。',
    answers: `<h3>补液到多少才用升压药？</h3>
<p>不必等补满。舒张压很低或补液中血压仍危险时，<b>边补液边用</b><sup>1</sup>，外周静脉可短时过渡。</p>`,
    html: `<section class="agd-sec"><h2>第 1 小时</h2>
<ol>
  <li><p>测乳酸；首次 &gt;2 mmol/L 的，2–4 小时内复测<sup>[1]</sup></p></li>
  <li>抗菌药物前留两套血培养，留取不应耽误给药
    <ul><li>需氧与厌氧各一瓶</li><li>留置导管超过 48 小时的，导管与外周同时留
      <ul><li>导管血比外周血早报阳 2 小时以上，提示导管来源</li></ul></li></ul></li>
  <li>低血压或乳酸 ≥4 mmol/L：晶体液 30 mL/kg，3 小时内输完</li>
</ol>
<div class="agd-warn"><p>心力衰竭、终末期肾病不是不补液的理由：分次给 250–500 mL，每次之后重新评估。</p></div></section>
<section class="agd-sec"><h3>前 6 小时的目标</h3>
<table><thead><tr><th>指标</th><th>目标</th><th>多久看一次</th></tr></thead><tbody>
<tr><td>平均动脉压</td><td>≥65 mmHg</td><td>持续，有创监测更可靠</td></tr>
<tr><td>乳酸</td><td>逐次下降</td><td>2 小时</td></tr>
<tr><td>尿量</td><td>≥0.5 mL/kg/h</td><td>每小时</td></tr>
<tr><td>毛细血管再充盈</td><td>≤3 秒</td><td>30 分钟</td></tr></tbody></table>
<figure><img src="/pictures/shock-steps.svg" alt=""><figcaption>图 1　血压不达标时的升级顺序</figcaption></figure>
<h4>化验单上先看这几项</h4>
<ul><li>白细胞 &gt;12×10<sup>9</sup>/L 或 &lt;4×10<sup>9</sup>/L</li><li>血小板 &lt;100×10<sup>9</sup>/L：查凝血，防弥散性血管内凝血</li></ul>
<blockquote>抗菌药物首剂按足量给，肾功能只影响后续剂量。</blockquote></section>`,
  },
  '/zhinengti/yingxiang/1': {
    title: '偶然发现的肺结节：多大随访，多久复查',
    source: '影像医生智能体 · 指南要点 · 2026-01-06',
    kind: '指南',
    subs: ['胸部影像'],
    summary: '单发实性结节小于 6 mm 的低危患者不必常规随访；实性大于 8 mm 的，3 个月复查 CT，或做 PET-CT、穿刺。',
    answers: '',
    html: `<section class="agd-sec"><h2>单发实性结节</h2>
<table><tr><th>大小</th><th>低危</th><th>高危</th></tr>
<tr><td>&lt;6 mm</td><td>不常规随访</td><td>12 个月可选复查</td></tr>
<tr><td>6–8 mm</td><td>6–12 个月复查，之后考虑 18–24 个月</td><td>6–12 个月复查，18–24 个月再查</td></tr>
<tr><td>&gt;8 mm</td><td colspan="2">3 个月复查 CT，或 PET-CT、组织取样</td></tr></table>
<p>适用于 35 岁以上、无已知肿瘤、免疫功能正常者；肺癌筛查中发现的结节另按筛查标准管理。</p></section>`,
  },
};

/**
 * In the order in which the arrows connect them. The texts go into the SVG without escaping, so
 * they must not contain "&" or "<".
 */
const STEPS = ['晶体液 30 mL/kg', '去甲肾上腺素', '加血管加压素', '加氢化可的松'];

/**
 * The boxes are 198 wide and begin every 234 units, which leaves gaps of 36. The second box, for
 * example, begins at 24 + 234 = 258, its text is centred at 123 + 234 = 357, and its arrow runs
 * from 226 to 246 in the gap after the first box, which ends at 222. The first box gets no arrow.
 * Four boxes end at 924; a fifth would begin at 960, outside the picture.
 */
export const SHOCK_STEPS_PICTURE = `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="200" viewBox="0 0 960 200">
<rect width="960" height="200" fill="#F5F2EC"/>${STEPS.map(
  (step, index) => `
<rect x="${24 + index * 234}" y="60" width="198" height="80" rx="14" fill="#2F7E78"/>
<text x="${123 + index * 234}" y="107" fill="#fff" font-family="sans-serif" font-size="22" text-anchor="middle">${step}</text>${
    index ? `<path d="M${index * 234 - 8} 88l20 12-20 12z" fill="#2B2A28"/>` : ''
  }`,
).join('')}
</svg>`;

/**
 * `light-dark()` gives its second colour only where the page's `color-scheme` permits dark.
 */
const ARTICLE_STYLE = `.agd-meta{display:flex;align-items:center;gap:8px;margin:12px 0}
.agd-b,.agd-sum,.agd-warn{background:light-dark(#EAF2F0,#22302E)}
.agd-b{padding:2px 8px;border-radius:9px;color:light-dark(#2B5F5A,#9CCBC5);font-size:13px}
.agsh-btn{padding:5px 12px;border:1px solid light-dark(#DED8D0,#3A322A);border-radius:99px;background:none;
color:light-dark(#2F7E78,#4FA39B);font-size:13px}
.agd-src{color:#8C8480;font-size:13px}.agd-sum,.agd-warn{padding:10px 14px;border-radius:10px}
table{border-collapse:collapse}td,th{padding:6px 10px;border:1px solid light-dark(#DED8D0,#3A322A);text-align:left}
img{max-width:100%}figure{margin:16px 0}figcaption{color:#8C8480;font-size:13px}`;

/**
 * Writes the four characters as numeric references: "<" becomes "&#60;". Single quotes stay, so in
 * attributes the result belongs between double quotes. Escape a text only once, because a second
 * pass would also change the "&" of the references and readers would see "&#60;" as text.
 */
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);

/** The web pages that are the full text of a knowledge article, by the article's id. */
const FULL_TEXTS: Readonly<Record<number, Article | undefined>> = {
  1001: ARTICLES['/zhinengti/yingxiang/1'],
  1007: ARTICLES['/zhinengti/jizhen/1'],
};

/**
 * Empty content gives an empty string, so no heading stands alone. `heading` and `html` are
 * inserted as they are and must be HTML already.
 */
const section = (heading: string, html: string) =>
  html && `<section class="agd-sec"><h2>${heading}</h2>${html}</section>`;

/**
 * Turns one block of an item's content into a paragraph or a figure. Missing texts count as empty.
 */
function blockHtml(block: ContentBlock): string {
  if (!isPicture(block)) return `<p>${escapeHtml(block.text ?? '')}</p>`;
  // The text inside a picture is folded away below its caption, and left out if there is none.
  const pictureText = block.ocr
    ? `<details><summary>图中文字</summary><div class="agd-ocr">${escapeHtml(block.ocr)}</div></details>`
    : '';
  return `<figure><img src="${escapeHtml(block.src)}" alt=""><figcaption>${escapeHtml(block.desc ?? '')}</figcaption>${pictureText}</figure>`;
}

/** Turns a text into HTML, line by line. A line that begins with "#" becomes a heading. */
const linesHtml = (text = '') =>
  text
    .split('\n')
    .filter(line => line.trim())
    .map(line =>
      line.startsWith('#') ? `<h3>${escapeHtml(line.replace(/^#+\s*/, ''))}</h3>` : `<p>${escapeHtml(line)}</p>`,
    )
    .join('');

/** Builds the page of a knowledge article. All texts are escaped, because doctors write some of them. */
function itemArticle(id: string | undefined): Article | undefined {
  // `id` is undefined if the path did not match in `findArticle`. The item also has to belong to a
  // known agent, because the labels of its kind and specialties come from there.
  const item = id ? findItem(id) : undefined;
  const agent = getAgent(item?.agent);
  if (!item || !agent) return undefined;
  // The labels follow the agent's order, not the item's. Keys that the agent does not know are
  // dropped.
  const labels = agent.tax.subs.filter(({ key }) => item.subs.includes(key)).map(({ label }) => label);
  // The page shows the summary and the key points above the body, so text blocks that repeat one
  // of them word for word are left out below. Pictures always stay.
  const textsAbove = [item.summary, ...item.keyPoints];
  const body = item.content.filter(block => isPicture(block) || !textsAbove.includes(block.text ?? ''));
  // Empty if the item has no such text or only blank lines. The folded block is then left out as
  // well.
  const decisionSteps = linesHtml(item.sectionsText);
  return {
    title: escapeHtml(item.title),
    source: escapeHtml([item.sourceName, item.publishedAt].filter(Boolean).join(' · ')),
    kind: escapeHtml(kindLabel(agent, item.kind)),
    subs: labels.map(escapeHtml),
    summary: escapeHtml(item.summary),
    answers: linesHtml(item.answer),
    html: [
      section('要点', `<ul>${item.keyPoints.map(point => `<li>${escapeHtml(point)}</li>`).join('')}</ul>`),
      FULL_TEXTS[item.id]?.html ?? '',
      section('正文', body.map(blockHtml).join('')),
      decisionSteps && `<details><summary>判断步骤</summary>${decisionSteps}</details>`,
      `<p class="agd-basis">来源：${escapeHtml(item.sourceName)}</p>`,
    ].join('\n'),
  };
}

/**
 * The pages written out above must come first: "/zhinengti/jizhen/1" also fits the pattern and
 * would otherwise be looked up as item 1. For "/zhinengti/yingxiang/1007" the pattern yields
 * "1007". A path without a number at its end yields undefined, which `itemArticle` passes on.
 */
export function findArticle(path: string): Article | undefined {
  return ARTICLES[path] ?? itemArticle(/^\/zhinengti\/\w+\/(\d+)$/.exec(path)?.[1]);
}

/** Builds the body of an article's page as the real site does. `agentPath` is the page of the article's agent. */
export function articleHtml({ title, source, kind, subs, summary, answers, html }: Article, agentPath: string): string {
  // Encoding keeps quotes, "&" and "#" in the title from ending the attribute or the query.
  const question = encodeURIComponent(`讲讲「${title}」的处置要点`);
  return `<style>${ARTICLE_STYLE}</style><main class="agd"><h1>${title}</h1>
<div class="agd-meta"><span class="agd-b">${kind}</span>${subs.map(sub => `<span class="agd-b soft">${sub}</span>`).join('')}
<button type="button" class="agsh-btn">分享</button></div>
<p class="agd-src">${source}</p><div class="agd-sum">${summary}</div>
${answers && `<div class="agd-qa">${answers}</div>`}${html}
<p class="agd-act"><a href="${agentPath}?q=${question}">就这一篇问智能体</a></p>
<details class="agd-full"><summary>原文</summary><p>演示服务不保存原文。</p></details></main>`;
}
