/*
 * Fetches one flat record of counts and arranges it into the titled groups of GROUPS, whose order
 * is also the order on the screen. A new count needs only an entry there, as long as the reply has
 * a field of that name.
 */
import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { asNumber, asText, listOf, maybeNumber, recordOf } from '#/core/state/json';

/** The counts on the administrators' overview: the title of each group, then the reply's fields with their labels. */
const GROUPS = {
  临床工具库: {
    clinicalToolsZh: '中文临床工具',
    clinicalToolsEn: '英文临床工具',
    nmTools: '核医学工具',
    chemoTools: '化疗给药工具',
  },
  医生与用户: {
    doctorsApproved: '已认证医生',
    doctorsPending: '待审医生申请',
    doctorsRejected: '已驳回医生',
    patients: '注册用户',
    patientsToday: '今日新增用户',
  },
  社区与反馈: { posts: '广场帖子', postsAnchored: '锚点讨论帖', labsFeedback: '需求反馈' },
};

const readAnchors = listOf(recordOf({ anchor_type: asText, n: asNumber }));

/**
 * Gives, for example, "广场帖按锚点：无锚点 3  ·  drug 2" for the types none and drug, and an empty text if
 * there are no rows.
 */
function anchorLine(value: unknown): string {
  const counts = readAnchors(value).map(({ anchor_type: type, n }) => `${type === 'none' ? '无锚点' : type} ${n}`);
  return counts.length > 0 ? `广场帖按锚点：${counts.join('  ·  ')}` : '';
}

export async function loadCounts() {
  const stats = requireReplyBody(await adminApi.get('/api/admin/stats'));
  return Object.entries(GROUPS).map(([title, labels]) => {
    // The group is recognised by its field "posts", so renaming that field in GROUPS would lose
    // the footnote.
    const isCommunityGroup = 'posts' in labels;
    const cells = Object.entries(labels).map(([field, label]) => {
      const count = maybeNumber(stats[field]);
      // Only waiting applications raise a warning; a missing count is taken as 0 here but still
      // returned as missing.
      const hasWaitingDoctors = field === 'doctorsPending' && (count ?? 0) > 0;
      return { label, count, warns: hasWaitingDoctors };
    });
    return { title, cells, footnote: isCommunityGroup ? anchorLine(stats.postsByAnchor) : '' };
  });
}
