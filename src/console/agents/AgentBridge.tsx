/*
 * Lets an administrator log in to the sources of WeChat articles and set the address and
 * authorization code of the bridge that reads them. The state lives in a store outside React, made
 * by `createArticleBridge`. AgentBridge and Logins both subscribe to it; their buttons and fields
 * call its methods, and the changes come back through the subscription.
 */
import { Image } from 'expo-image';
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { Actions, Button, Card, confirm, Field, Line, Txt } from '#/core/controls';
import { bridgeStatusText, createArticleBridge, otherBackend } from './articleBridge';
import type { Weread } from './specialty';

type ArticleBridge = ReturnType<typeof createArticleBridge>;

export function AgentBridge({ agent, weread }: { agent: string; weread?: Weread }) {
  // The store is made when the component mounts and is kept across redraws. A changed `agent`
  // alone would not replace it, so the parent must mount a new AgentBridge for another agent, as
  // AdminAgent does with its key.
  const [articleBridge] = useState(() => createArticleBridge(agent));
  // `state.get` must return the same object until something changes, because React compares
  // snapshots by identity and would otherwise keep drawing.
  const { open, base, authCode, saving } = useSyncExternalStore(articleBridge.state.subscribe, articleBridge.state.get);
  return (
    <Card>
      <Line>
        <Txt kind="strong" grow>
          公众号文章
        </Txt>
        <Button small kind="ghost" label={open ? '收起' : '登录与桥设置'} onPress={articleBridge.toggle} />
      </Line>
      <Txt kind="caption">微信不再允许用公众平台账号读取别的公众号。桥改用微信读书，或自建 RSS 桥。</Txt>
      {open ? (
        <>
          <Logins articleBridge={articleBridge} weread={weread?.required ? weread : undefined} />
          <Field
            label="桥地址"
            placeholder="https://"
            autoCapitalize="none"
            value={base}
            onChangeText={text => articleBridge.changeTexts({ base: text })}
          />
          <Field
            label="授权码"
            placeholder="留空则不修改"
            autoCapitalize="none"
            secureTextEntry
            value={authCode}
            onChangeText={text => articleBridge.changeTexts({ authCode: text })}
          />
          <Actions>
            <Button small label="保存桥设置" loading={saving} onPress={articleBridge.save} />
          </Actions>
        </>
      ) : null}
    </Card>
  );
}

const wereadStatusText = ({ configured, name }: Weread) =>
  configured ? `微信读书已登录${name && `（${name}）`}` : '微信读书尚未登录';

/**
 * Drawn only while the card is open. `weread` is passed only if it is marked as required; without
 * it, its status and its login button are left out, and the login for the bridge remains.
 */
function Logins({ articleBridge, weread }: { articleBridge: ArticleBridge; weread?: Weread }) {
  const { bridge, phase, qr, note } = useSyncExternalStore(articleBridge.state.subscribe, articleBridge.state.get);
  // No switch is offered before the bridge is known, or if `backendFromEnv` says that its backend
  // is set by the environment.
  const alternative = bridge && !bridge.backendFromEnv ? otherBackend(bridge) : undefined;
  const wereadLabel = weread?.configured ? '重新扫码登录微信读书' : '扫码登录微信读书';
  async function switchBackend() {
    // `alternative` belongs to the render in which the button was pressed. The question and the
    // switch therefore concern the same backend, even if the store changes while the dialog is
    // open.
    if (!alternative || !(await confirm('切换读取方式', alternative.question))) return;
    await articleBridge.switchTo(alternative.backend);
  }
  // The QR code is kept out of the image cache by `cachePolicy`. The note can be selected, so that
  // its text can be copied, and it has the danger colour only in the `failed` phase.
  return (
    <>
      {weread ? <Txt kind="detail">{wereadStatusText(weread)}</Txt> : null}
      {bridge ? <Txt kind="detail">{bridgeStatusText(bridge)}</Txt> : null}
      <Actions>
        {weread ? (
          <Button
            small
            label={phase === 'loading' ? '获取中…' : wereadLabel}
            onPress={() => articleBridge.logIn('weread')}
          />
        ) : null}
        <Button small kind="soft" label="扫码登录公众号桥" onPress={() => articleBridge.logIn('bridge')} />
        {alternative ? <Button small kind="ghost" label={alternative.label} onPress={switchBackend} /> : null}
      </Actions>
      {qr ? (
        <Image source={{ uri: qr }} alt="登录二维码" contentFit="contain" cachePolicy="none" style={styles.qr} />
      ) : null}
      {note ? (
        <Txt kind="detail" selectable color={phase === 'failed' ? 'danger' : 'sub'}>
          {note}
        </Txt>
      ) : null}
    </>
  );
}

// The QR code needs a white background in dark mode, too. Otherwise a phone can't scan it.
const styles = StyleSheet.create({ qr: { alignSelf: 'center', width: 168, height: 168, backgroundColor: '#FFFFFF' } });
