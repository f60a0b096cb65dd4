/*
 * Builds the HTML pages of the web site. `sitePage` asks several sources in turn for the content
 * of a path, and puts the first one found into a common frame of navigation, style and footer. A
 * source that doesn't know the path returns undefined, which passes the path on to the next. The
 * server uses `isOnlyOnSite` to decide whether a path belongs to the site alone.
 */
import { LABS_TOOLS } from '#/content/labs/registry';
import { getAgent, SLUG_AGENT } from '#/core/agents/registry/registry';
import { articleHtml, escapeHtml, findArticle } from './articles';
import { itemsOf } from './knowledge/knowledgeBase';
import { text } from './replies';

/** `main` is the HTML of the page's content. */
type Page = { title: string; main: string };

/**
 * Adds the heading itself, so callers pass only the HTML that follows it.
 */
const newPage = (title: string, html: string): Page => ({
  title,
  main: `<main class="page"><h1>${title}</h1>${html}</main>`,
});

const DEMO = '<p>这是演示服务，正式站点在此显示完整页面。</p>';

/**
 * The keys must equal the path exactly. Apart from "/", a new entry also takes its path away from
 * the app, because `isOnlyOnSite` looks it up here.
 */
const PAGES: Readonly<Record<string, Page>> = {
  '/': newPage(
    'Nornwick',
    '<p>面向执业医师的床旁工具、指南决策与同行社区。</p><p><a href="/disclaimer">免责声明</a> · <a href="/privacy">隐私政策</a></p>',
  ),
  '/disclaimer': newPage(
    '免责声明',
    '<p>本站与 App 的全部计算、路径与问答仅供执业医师参考，不替代临床判断。</p><p>用药与处置以最新说明书、指南和本院方案为准。</p>',
  ),
  '/privacy': newPage(
    '隐私政策',
    '<p>临床计算在手机本地完成，输入的数值不上传。</p><p>登录后发布的内容由本人决定是否匿名；请勿上传可识别患者身份的信息。</p>',
  ),
  '/guanyuwomen': newPage('关于我们', '<p>我们是一群临床医生与工程师，做医生自己每天要用的工具。</p>'),
  '/changelog': newPage('更新日志', '<h2>1.9.86</h2><ul><li>离线可用的计算器与决策路径</li></ul>'),
  '/mri-myelin': newPage('MRI 髓鞘化评估', `<p>逐个部位标记 T1、T2 信号，与同月龄的正常髓鞘化里程碑对照。</p>${DEMO}`),
  '/jianyan': newPage('检验指标解读', `<p>录入或拍摄化验单，逐项判定高低与危急值，并计算衍生指标。</p>${DEMO}`),
  '/tainao': newPage('胎儿脑发育时序', `<p>按孕周查询脑沟、脑回在解剖、超声与 MRI 上的出现时间。</p>${DEMO}`),
  '/status': newPage('服务状态', '<p>所有服务运行正常。</p>'),
};

/** True for pages such as /privacy, which no screen of the app has as its path. */
export const isOnlyOnSite = (path: string): boolean => path !== '/' && path in PAGES;

function labsPage(path: string): Page | undefined {
  const tool = LABS_TOOLS.find(({ href }) => href === path);
  if (!tool) return undefined;
  const related = '<p>相关：<a href="/labs/roc">ROC 曲线</a> · <a href="/linchuang/egfr">eGFR 计算</a></p>';
  return newPage(tool.name, `<p>${tool.desc}</p>${DEMO}${related}`);
}

/**
 * An article brings its own main part, so it doesn't go through `newPage`. Its agent's path is the
 * part before the last slash: "/zhinengti/abc/12" gives "/zhinengti/abc".
 */
function articlePage(path: string): Page | undefined {
  const article = findArticle(path);
  const agentPath = path.slice(0, path.lastIndexOf('/'));
  return article && { title: article.title, main: articleHtml(article, agentPath) };
}

/** Imitates an agent's home page: its tabs, its knowledge articles, and a line in place of the web assistant. */
function agentPage(path: string): Page | undefined {
  // The slash at the end is optional, but a deeper path doesn't match, so the path of an article
  // isn't taken for an agent's home page.
  const agent = getAgent(SLUG_AGENT.get(/^\/zhinengti\/(\w+)\/?$/.exec(path)?.[1] ?? ''));
  if (!agent) return undefined;
  // The links have the form that `articlePage` takes apart: the agent's path, a slash and the
  // article's id.
  const items = itemsOf(agent.id).map(
    ({ id, title }) => `<li><a href="${agent.webPath}/${id}">${escapeHtml(title)}</a></li>`,
  );
  return newPage(
    `${agent.name}智能体`,
    `<p class="ag-tabs"><b>知识库</b> · <a href="/zhinengti">全部智能体</a></p><p>${agent.tagline}</p>
<ul>${items.join('')}</ul><p class="agd-ai">网页版助手</p>`,
  );
}

/** The site's own navigation, which the app's viewer hides. */
const SITE_NAVIGATION =
  '<nav class="nav site-nav"><a href="/">Nornwick</a> <a href="/linchuang">临床</a> <a href="/labs">科研</a></nav>';

export function sitePage(path: string): Response {
  // Kept apart from the other sources because it also decides on the headers: an article may be
  // cached for 600 seconds.
  const article = articlePage(path);
  // The last choice is a page for demonstration, so an unknown path gets a page too, not an error.
  const { title, main } = article ?? agentPage(path) ?? labsPage(path) ?? PAGES[path] ?? newPage('演示页面', DEMO);
  // `light-dark()` takes its first colour in light mode and its second in dark mode. It follows
  // the device only because `color-scheme` names both modes.
  return text(
    `<!doctype html><html lang="zh-CN"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title} | Nornwick</title>
<style>:root{color-scheme:light dark}body{font:16px/1.7 -apple-system,'Segoe UI',Roboto,Helvetica,Arial,sans-serif;margin:20px;
color:light-dark(#2B2A28,#F0EBE4);background:light-dark(#FAF8F5,#141210)}a{color:light-dark(#2F7E78,#4FA39B)}
h1{font-size:22px}</style></head>
<body>${SITE_NAVIGATION}${main}
<footer class="site-footer">© Nornwick</footer></body></html>`,
    'text/html',
    article && { 'Cache-Control': 'max-age=600' },
  );
}
