import type { ErrorBoundaryProps } from 'expo-router';
import { Button, Empty, Screen } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';

/** Shown in place of a screen that has crashed. The rest of the app goes on working. */
export function ScreenError({ retry }: ErrorBoundaryProps) {
  return (
    <Screen title="页面出错">
      <Empty
        icon="alert-circle-outline"
        title="这一页打不开"
        sub="其他页面和已保存的内容不受影响。"
        action="重试"
        onAction={retry}
      />
      <Button
        small
        kind="ghost"
        label="返回上一页"
        onPress={goBackOrHome}
        style={{ alignSelf: 'center', marginTop: -24 }}
      />
    </Screen>
  );
}
