/*
 * Searches a fixed list of pages and offers popular keywords. A page is found if each word of the
 * query occurs in its title, excerpt or department. The results keep the order of the list,
 * without any ranking.
 */
import { json } from '../replies';
import type { Routes } from '../types';

type Result = { href: string; title: string; excerpt: string; department: string };

/**
 * Takes the department before the excerpt. Both are strings, so the compiler doesn't notice if
 * they are swapped.
 */
const page = (href: string, title: string, department: string, excerpt: string): Result => ({
  href,
  title,
  excerpt,
  department,
});

/** The pages of the web site that a search can find. The app shows some of them on screens of its own. */
const PAGES: readonly Result[] = [
  page('/linchuang/egfr', 'eGFR 估算肾小球滤过率', '肾脏', '按 CKD-EPI 公式由肌酐估算肾小球滤过率'),
  page('/linchuang/site_renal_bedside', '床旁肾功能速查表（网页版）', '肾脏', 'eGFR、尿量与肌酐趋势的一页速查'),
  page('/linchuang/site_insulin_pump', '胰岛素泵基础率计算（网页版）', '内分泌', '由全天胰岛素总量分配基础率与餐前量'),
  page('/lujing/sepsis_h1', '脓毒症 1 小时 Bundle（SSC）', '急诊', '乳酸、血培养、抗菌药物与液体复苏'),
  page('/lujing/site_heatstroke_mass', '群体性热射病现场分流（网页版）', '急诊', '降温优先，按意识与核心体温分流'),
  page('/changjing/stroke_code', '卒中绿色通道', '神经', '从识别到再灌注的床旁流程'),
  page('/changjing/site_transport', '危重患者院内转运（网页版）', '重症', '转运前核对、途中监护与交接'),
  page('/labs/roc', 'ROC 曲线与诊断效能', '科研', '由检测值与金标准绘制 ROC 曲线'),
  page('/square/renal-night', '夜班遇到肌酐骤升，你们先查什么？', '肾脏', '同行讨论：肾前性、肾后性与药物性'),
];

const HOT = ['eGFR', '脓毒症', '卒中', 'CHA₂DS₂-VASc', '高钾血症', '肺栓塞', '抗凝', 'NIHSS', '糖尿病酮症', 'DVT'];

export const searchRoutes: Routes = {
  'GET /api/search': (_request, { url }) => {
    // Splitting a blank query leaves empty strings, which the filter drops. "EGFR 肌酐" becomes
    // "egfr" and "肌酐", and finds the first two pages.
    const words = (url.searchParams.get('q') ?? '').toLowerCase().split(/\s+/).filter(Boolean);
    const results = PAGES.filter(({ title, excerpt, department }) => {
      const text = `${title} ${excerpt} ${department}`.toLowerCase();
      // `every` is true for an empty list, so without the test of the length a blank query would
      // find all pages.
      return words.length > 0 && words.every(word => text.includes(word));
    });
    return json({ results });
  },

  'GET /api/search/hot': () => json({ keywords: HOT.map(keyword => ({ keyword })) }),
};
