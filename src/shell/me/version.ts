import { APP_VERSION } from '#/core/site/addresses';
import { applyOta, checkAll, openPrompt, type UpdateState } from '#/core/update/appUpdate';
import { dialog } from '#/platform/dialog';

/** Returns the text of the version row. `installed` is the version of the installed package. */
export function versionText({ checking, release, otaPending }: UpdateState, installed: string): string {
  if (checking) return '正在检查…';
  if (release) return `发现新版本 ${release.version}，点此升级`;
  if (otaPending) return '新内容已下载，点此重启生效';
  const isOtherVersion = installed && installed !== APP_VERSION;
  return `v${APP_VERSION}${isOtherVersion ? `（安装包 ${installed}）` : ''}`;
}

/** Handles a tap on the version row: installs a known update, or looks for one and shows the result. */
export async function pressVersion({ checking, release, otaPending }: UpdateState): Promise<void> {
  if (release) return openPrompt();
  if (otaPending) return applyOta();
  if (checking) return;
  const opensDialogForNewRelease = true;
  const found = await checkAll(opensDialogForNewRelease);
  if (found.native) return;
  if (found.ota) {
    dialog.alert('新内容已下载', '重启后生效。', [
      { text: '稍后', style: 'cancel' },
      { text: '立即重启', onPress: applyOta },
    ]);
  } else if (found.error) dialog.alert('检查更新失败', found.error);
  else dialog.alert('已是最新版本', `Nornwick v${APP_VERSION}`);
}
