/*
 * Turns the status of the offline store, and the results of its operations, into the Chinese texts
 * that the doctor reads. The functions keep no state and work only on the values passed in. Those
 * that take an optional status also give a text before it is loaded. In reports, the order of the
 * checks decides which message wins when several apply.
 */
import { clock } from '#/core/time/time';
import type { CasStatus, CasSynced } from './offlineStore';

export function sizeText(bytes = 0): string {
  if (bytes >= 1_000_000) return `${(bytes / 1_000_000).toFixed(1)} MB`;
  // Zero stays "0 KB", but any other small size shows at least 1 KB: 400 would otherwise round to
  // 0.
  return `${bytes && Math.max(1, Math.round(bytes / 1000))} KB`;
}

function connection({ available, version, error }: CasStatus): string {
  if (available) return version ? `已连接 · ${version}` : '已连接';
  // A specific error wins. Without one, `false` means that the site was asked and offers no list,
  // and null that no check was made yet.
  return error ?? (available === false ? '网站尚未开启' : '还没检查');
}

/** Describes the offline copies in rows with a label and a value. Leaves out rows without a value. */
export function statusRows(status?: CasStatus): [label: string, value: string][] {
  const whenLoaded = (value: (status: CasStatus) => string) => (status ? value(status) : '…');
  // A count of zero gives an empty text, so its row disappears.
  const countOrEmpty = (count: number | undefined, unit: string) => (count ? `${count}${unit}` : '');
  const unnamedSignature = status?.available ? '已校验' : '—';
  const rows: [string, string][] = [
    ['网站内容清单', whenLoaded(connection)],
    ['清单签名', status?.kid ? `已校验 · ${status.kid}` : unnamedSignature],
    ['其他服务器节点', whenLoaded(({ mirrors }) => String(mirrors))],
    ['上次检查', status?.checkedAt ? clock(status.checkedAt) : '—'],
    ['本机条目', whenLoaded(({ stored, bytes }) => `${stored} 条 · ${sizeText(bytes)}`)],
    ['网站知识库', countOrEmpty(status?.total, status?.mode === 'lookup' ? ' 条（逐条核对哈希）' : ' 条')],
    ['待更新', countOrEmpty(status?.stale, ' 条，联网时自动替换')],
    ['从本机读取 / 从网站下载', whenLoaded(({ fromLocal, fromServer }) => `${fromLocal} / ${fromServer}`)],
    ['校验未通过已拒绝', countOrEmpty(status?.bad, ' 份')],
    ['更旧的清单已拒绝', countOrEmpty(status?.rollbackBlocked, ' 份')],
  ];
  // The number of mirrors stays even at zero, because the text "0" isn't empty.
  return rows.filter(([, value]) => value);
}

export function packText(status?: CasStatus): string {
  if (status?.pack) return '已开启，有更新时自动同步';
  if (!status?.available) return '网站开启内容清单后可用；现在打开过的影像条目会自动保存';
  // Without a known size this would be "0 KB", but `packAllowed` is true only if there is a size,
  // and the last text leaves it out.
  const size = sizeText(status.packSize);
  if (status.packAllowed) return `一次下载影像知识库全部条目（约 ${size}），建议用 Wi-Fi`;
  return `知识库共 ${status.total} 条${status.packSize ? `，整包约 ${size}` : ''}，太大不适合存到手机；打开过的影像条目会自动保存`;
}

export const downloadQuestion = (packSize?: number) =>
  `会把影像知识库全部条目存到本机（${packSize ? `约 ${sizeText(packSize)}` : '大小以网站为准'}），每条都按哈希校验。建议连 Wi-Fi 时下载。`;

/** The message that an operation shows when it ends. */
export type Report = { text: string; warning?: boolean };

export function checkReport({ available, error, warning, version }: CasSynced): Report {
  // Comes first, because a failed update can leave the old list available, and the text below
  // would then wrongly say that all is up to date.
  if (warning) return { text: warning, warning: true };
  if (!available) return { text: error ?? '网站还没有开启内容清单，暂时只能缓存打开过的页面。', warning: true };
  return { text: `已是网站最新版本${version && ` ${version}`}，清单签名已校验。` };
}

/**
 * Returns undefined after a download without problems, so there is nothing to report.
 */
export function downloadReport({ available, warning }: CasSynced): Report | undefined {
  const text = available ? warning : '网站还没有开启离线知识包，开启后会自动下载。';
  return text ? { text, warning: true } : undefined;
}

export function verifyReport({ ok, bad }: { ok: number; bad: number }): Report {
  return bad
    ? { text: `校验完成：${ok} 条正常，${bad} 条损坏已删除，下次联网会重新下载。`, warning: true }
    : { text: `校验完成：${ok} 条全部与哈希一致。` };
}
