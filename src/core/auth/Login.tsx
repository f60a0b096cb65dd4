/*
 * Shows the sign-in form and passes the typed account and password to the session's login. Input
 * errors and failed sign-ins take the same path: signIn throws, useAction turns this into the
 * error text, and the form stays open. On success the screen closes itself. Registration and
 * password recovery open as pages of the site in the viewer.
 */
import { Image } from 'expo-image';
import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field, LiveRegion, Notice, Page, Screen, Txt } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { SITE_HOST } from '#/core/site/addresses';
import { useAction } from '#/core/state/useAction';
import logo from '../../../assets/logo.png';
import { useAuth } from './AuthProvider';

const RIGHTS = '注册需提交执业资质，管理员审核通过后即可在广场发帖、回复与点赞。临床工具与科研 Labs 无需登录即可使用。';

export function Login() {
  const { login } = useAuth();
  const navigation = useNavigation();
  const [account, setAccount] = useState('');
  const [password, setPassword] = useState('');

  // The account is trimmed because keyboards and autofill often add a space, but the password is
  // sent exactly as typed, since spaces can belong to it. A failed login throws before the line
  // that closes the screen, so the doctor can correct the input.
  async function signIn() {
    if (!account.trim() || !password) throw new Error('请输入手机号/邮箱和密码');
    await login(account.trim(), password);
    // During the sign-in the doctor may have opened another screen, which must stay.
    if (navigation.isFocused()) goBackOrHome();
  }
  // The button and the keyboard's go key both call submit. The fallback text is meant for failures
  // that bring no message of their own.
  const { run: submit, busy, error } = useAction(signIn, { fallback: '登录失败' });

  // LiveRegion is drawn even while there is no error, because screen readers announce a change
  // reliably only in a region that already exists.
  return (
    <Screen title="医生登录">
      <Page style={styles.form}>
        <View style={styles.head}>
          <Image source={logo} style={styles.logo} />
          <Txt kind="title">登录Nornwick</Txt>
          <Txt kind="detail" center>
            {`与 ${SITE_HOST} 医生工作台同一账号`}
          </Txt>
        </View>
        <Field
          label="账号"
          placeholder="手机号 / 邮箱"
          value={account}
          onChangeText={setAccount}
          autoCapitalize="none"
          autoCorrect={false}
          keyboardType="email-address"
          autoComplete="username"
        />
        <Field
          label="密码"
          placeholder="密码"
          value={password}
          onChangeText={setPassword}
          secureTextEntry
          autoComplete="current-password"
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <LiveRegion>
          {error ? (
            <Txt kind="detail" color="danger">
              {error}
            </Txt>
          ) : null}
        </LiveRegion>
        <Button label="登录" loading={busy} onPress={submit} />
        <View style={styles.links}>
          <Button
            small
            kind="ghost"
            label="注册医生账号"
            onPress={() => router.push(viewerRoute('/doctor/register', '医生注册'))}
          />
          <Button
            small
            kind="ghost"
            label="忘记密码"
            onPress={() => router.push(viewerRoute('/doctor/login', '找回密码'))}
          />
        </View>
        <Notice>{RIGHTS}</Notice>
      </Page>
    </Screen>
  );
}

/**
 * The form fills a narrow screen, and on a wide one stops at 480 and is centred.
 */
const styles = StyleSheet.create({
  form: { width: '100%', maxWidth: 480, alignSelf: 'center' },
  head: { alignItems: 'center', gap: 6, paddingVertical: 12 },
  logo: { width: 64, height: 64, borderRadius: 16, marginBottom: 6 },
  links: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
});
