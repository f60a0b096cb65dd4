/*
 * Draws an invented medical report as a web page, takes a screenshot of it as a JPEG, and feeds
 * such a JPEG to the app through its file chooser. The page and `REPORT_TEXT` are built from the
 * same constants, so a test can compare the recognised text with the source character by
 * character. The variants in `PHOTOS` differ in styling and surroundings, but contain the same
 * report.
 */
import type { Page } from 'playwright-core';
import type { App } from './app';

/**
 * Stands only in the header of the page, so a text that contains it still has header lines in it.
 */
export const PATIENT_NAME = '欧阳建国';

const FINDINGS =
  '胸廓对称，气管居中。右肺上叶尖段见一实性结节，大小约8mm×6mm，边界清楚，CT值约35HU。左肺下叶见少许条索影，余肺纹理清晰。纵隔内未见肿大淋巴结，心影不大，主动脉壁见斑点状钙化。双侧胸腔未见积液，肋骨骨质未见破坏。';
const CONCLUSIONS = ['右肺上叶实性结节，建议6个月后复查。', '左肺下叶少许陈旧性病变。', '主动脉壁钙化。'];

/** The text of the report without its header, as text recognition would return it if it made no mistake. */
export const REPORT_TEXT = `${FINDINGS}\n影像诊断：\n${CONCLUSIONS.join('\n')}`;

const HEADER_HTML = `<p class="fields"><span>姓名：${PATIENT_NAME}</span><span>性别：男</span><span>年龄：58岁</span><span>住院号：20481536</span></p>
  <p class="fields"><span>检查项目：胸部CT平扫</span><span>报告日期：2024-03-18</span></p>`;
/**
 * The page numbers the conclusions, but `REPORT_TEXT` has no numbers. An exact match therefore
 * needs the app to drop them.
 */
const REPORT_HTML = `<h3>影像所见：</h3><p>${FINDINGS}</p><h3>影像诊断：</h3>${CONCLUSIONS.map((line, at) => `<p>${at + 1}. ${line}</p>`).join('')}
  <p class="fields" style="margin-top:70px"><span>报告医师：周明</span><span>审核医师：林岚</span></p>`;

/**
 * The overlay stays outside `main`, so a transform in `css` tilts the paper but not the shadow.
 */
const paperReport = (css: string, overlayHtml = '') => `<body style="background:#6b6258">
  <main style="margin:50px;padding:50px 70px;height:900px;background:#fbfaf6;font:27px/1.75 'Noto Serif CJK SC',serif;${css}">
  <h2 style="text-align:center">市第一医院CT检查报告单</h2>${HEADER_HTML}<hr>${REPORT_HTML}</main>${overlayHtml}`;

/**
 * Lies over the whole window, so the background must be partly transparent, or it would hide the
 * report.
 */
const overlay = (background: string) => `<div style="position:fixed;inset:0;background:${background}"></div>`;

/**
 * The menu and the navigation add words that don't belong to the report. The stripes repeat every
 * 5 pixels: 3 clear, then 2 slightly darkened.
 */
const SCREEN_REPORT = `<body style="background:#cfd8e3;font:23px/1.7 'Noto Sans CJK SC',sans-serif;filter:blur(.5px)">
  <p class="fields" style="padding:16px 30px;background:#9fb3cc"><span>查看模式</span><span>电子病历</span><span>上一个</span><span>下一个</span><span>打印</span><span>12/1036</span></p>
  <div style="display:flex;gap:60px;padding:30px"><nav style="width:130px">今日检查<br>待书写<br>已审核<br>胸部模板<br>腹部模板<br>头颅模板<br>脊柱模板<br>常用词条<br>历史报告</nav>
  <main style="flex:1;padding:20px 30px;background:#fff">${HEADER_HTML}${REPORT_HTML}</main></div>
  ${overlay('repeating-linear-gradient(8deg,#0000 0 3px,#00000014 3px 5px)')}`;

export const PHOTOS = {
  clean: paperReport(''),
  'turned by 3°': paperReport('transform:rotate(3deg)'),
  'in perspective and shadow': paperReport(
    'transform:perspective(1800px) rotateX(12deg) rotateY(-7deg)',
    overlay('linear-gradient(115deg,#0000 35%,#0007 75%)'),
  ),
  'from a screen': SCREEN_REPORT,
  blurred: paperReport('filter:blur(2px)'),
};

export async function drawPhoto(app: App, html: string): Promise<Buffer> {
  const { page, context } = await app.newPhone();
  await page.setViewportSize({ width: 1200, height: 1120 });
  await page.setContent(`<style>body,p{margin:0}h3{margin:22px 0 4px}.fields{display:flex;gap:48px}</style>${html}`);
  // `scale: 'css'` makes one image pixel per CSS pixel, so the photo has 1200 × 1120 pixels
  // whatever the phone's pixel density.
  const jpeg = await page.screenshot({ type: 'jpeg', quality: 80, scale: 'css' });
  await context.close();
  return jpeg;
}

/** Chooses a photo on the report tab, waits until it has been read, and returns the text in the field. */
export async function readPhoto(page: Page, jpeg: Buffer): Promise<string> {
  const buttonWhileNotReading = page.getByRole('button', { name: '拍照 / 选图识别' });
  await buttonWhileNotReading.click();
  // The wait has to begin before the click, or the chooser could open unnoticed.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: '从相册选择' }).click(),
  ]);
  await chooser.setFiles({ name: 'report.jpg', mimeType: 'image/jpeg', buffer: jpeg });
  // The photo must appear first. Right after the choice the button may still be there, and waiting
  // for it alone could end before the reading has begun.
  await page.getByRole('img', { name: '报告照片' }).waitFor({ timeout: 60_000 });
  await buttonWhileNotReading.waitFor({ timeout: 120_000 });
  return page.getByLabel('报告全文').inputValue();
}
