/*
 * Shows the post editor to a signed-in doctor, a redirect to the login page to anyone else, and a
 * loading screen while the session is still being checked. The route's parameters give the
 * starting category and text and, if the post belongs to a certain item, its anchor. `useComposer`
 * holds the draft, the uploads and the sending; the inputs here keep no text of their own, but
 * hand their part of the draft to `change`, which merges it in. Once a post is published, the
 * callback given to `useComposer` leaves the editor.
 */
import { Redirect, useNavigation } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '#/core/auth/AuthProvider';
import {
  Actions,
  Avatar,
  Button,
  Chips,
  Column,
  Field,
  GUTTER,
  Icon,
  Line,
  Loading,
  Notice,
  Page,
  Screen,
  SwitchRow,
  TextLink,
  Txt,
} from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { radius, useTheme } from '#/core/theme/theme';
import { categoryAnchor, type PostAnchor, typeLabel } from '#/square/posts/anchors';
import { isVideo } from '#/square/posts/postText';
import { COMPOSE_CATEGORIES, MAX_MEDIA } from './draft';
import { Thumbnails } from './Thumbnails';
import { type Composer, useComposer } from './useComposer';

const BODY_HINT = '说点什么……\n病例讨论、读片求助、科研方法、随手吐槽都行';
const PRIVACY = '分享病例或影像前请去标识化：去掉姓名、住院号、检查号、面部与可识别的文身/饰物。';

export function Compose() {
  const { doctor, checked } = useAuth();
  // A doctor who has begun to write keeps the editor even if the session ends.
  const [wasSignedIn, setWasSignedIn] = useState(false);
  // Setting state while rendering makes React render this component again at once, before its
  // children. The check on `wasSignedIn` ends this after one round; without it the rendering would
  // loop.
  if (doctor && !wasSignedIn) setWasSignedIn(true);

  if (doctor || wasSignedIn) return <Editor />;
  // Waits for `checked`, because a missing doctor means "signed out" only after the check.
  // Redirecting earlier would send a signed-in doctor to the login page while the app starts.
  if (checked) return <Redirect href="/login" />;
  return (
    <Screen>
      <Loading />
    </Screen>
  );
}

function Editor() {
  // A `body` in the route fills the text field at the start and also turns off its autofocus.
  const { cat, body, anchorType, anchorKey, anchorTitle } = useRouteParams<'cat' | 'body' | keyof PostAnchor>();
  // Can be missing here, because `Compose` keeps the editor after the session ends. That is why
  // the avatar below reads `doctor?.name`.
  const { doctor } = useAuth();
  const navigation = useNavigation();
  // An anchor needs both a type and a key; the title may be missing. With the type 'tool' but no
  // key, the chips appear with 'tool' chosen, and the post gets the anchor of that category.
  const anchorItem = anchorType && anchorKey ? { anchorType, anchorKey, anchorTitle } : undefined;

  const start = { category: anchorType || cat || 'share', body: body ?? '' };
  // The first argument becomes part of the name under which `useFailedDraft` is asked for the
  // draft. It holds the anchor and the starting text, so that posts begun from two different items
  // don't share a name.
  const composer = useComposer(`${anchorType ?? ''} ${anchorKey ?? ''} ${start.body}`, start, slug => {
    // Opens nothing if the doctor has left the editor while the post was being sent.
    if (!navigation.isFocused()) return;
    // Replaces the editor instead of pushing the post on top of it, so that going back doesn't
    // lead to the emptied editor.
    if (slug) router.replace(screenRoute('post', slug));
    else goBackOrHome();
  });
  const { draft, change } = composer;

  // Publishing can take two presses. If `submit` finds something to mask, it puts the masked text
  // into the fields, shows a notice in `Foot` and sends nothing; the next press sends the text as
  // it then stands. An anchor from the route goes before the chosen category.
  return (
    <Screen>
      <Line style={styles.head}>
        <TextLink kind="body" color="sub" label="取消" onPress={goBackOrHome} />
        <Button
          small
          label={composer.sending ? '发布中…' : '发布'}
          disabled={!composer.canSend}
          onPress={() => composer.submit(anchorItem ?? categoryAnchor(draft.category))}
        />
      </Line>
      <Page>
        {anchorItem ? (
          <AnchorBanner {...anchorItem} />
        ) : (
          <Chips
            small
            options={COMPOSE_CATEGORIES}
            value={draft.category}
            onChange={category => change({ category })}
          />
        )}
        <Line gap={10} style={styles.writing}>
          <Avatar name={doctor?.name} uri={doctor?.avatar_url} anon={draft.anonymous} />
          <Column grow gap={10}>
            <Field
              placeholder="标题（选填）"
              maxLength={120}
              value={draft.title}
              onChangeText={title => change({ title })}
            />
            <Field
              multiline
              aria-label="正文"
              placeholder={BODY_HINT}
              autoFocus={!body}
              maxLength={10_000}
              style={styles.body}
              value={draft.body}
              onChangeText={text => change({ body: text })}
            />
          </Column>
        </Line>
        <Thumbnails media={draft.media} onChange={media => change({ media })} />
        <Notice tone="warn">{PRIVACY}</Notice>
      </Page>
      <Foot composer={composer} />
    </Screen>
  );
}

/**
 * Takes the place of the category chips when the route has fixed the anchor. Shows the key if
 * there is no title, so that the doctor still sees what the post is tied to.
 */
function AnchorBanner({ anchorType, anchorKey, anchorTitle }: PostAnchor) {
  const { bg, fg } = useTheme().tag.anchor;
  return (
    <Line style={[styles.banner, { backgroundColor: bg }]}>
      <Icon name="link" size={16} color={fg} />
      <Txt kind="label" color={fg} lines={1} grow>{`${typeLabel(anchorType)} · ${anchorTitle || anchorKey}`}</Txt>
    </Line>
  );
}

/** The bar at the bottom. Notices and errors stand here, so that a long text or the keyboard can't hide them. */
function Foot({ composer }: { composer: Composer }) {
  // `uploadsOpen` has three states: undefined until the service answers, then true or false.
  const { draft, change, uploadsOpen, uploading, sending, addMedia, notice, failure, clearFailure } = composer;
  const { offlineText, askAboutUploads } = composer;
  const { line, card } = useTheme();
  const count = draft.media.length;
  // A post takes one video. This turns the button off, and `pickMedia` throws in the same case.
  const hasVideo = draft.media.some(isVideo);
  // An unanswered `uploadsOpen` blocks adding just as false does. The limit counts pictures and
  // videos together: eight pictures and a video make nine, and both buttons go off.
  const cannotAdd = !uploadsOpen || uploading || sending || count >= MAX_MEDIA;
  // Compares with false on purpose: while the answer is awaited, the label shows the count and
  // doesn't claim that uploads are closed.
  const idleLabel = uploadsOpen === false ? '上传暂未开放' : `图片 ${count}/${MAX_MEDIA}`;
  const imageLabel = uploading ? '上传中…' : idleLabel;

  // Clears the message first, because the editor stays mounted under the login page and would
  // still show it when the doctor comes back. The draft isn't touched.
  function signIn() {
    clearFailure();
    router.push('/login');
  }

  return (
    <View style={[styles.foot, { borderTopColor: line, backgroundColor: card }]}>
      {notice ? (
        <View style={styles.message}>
          <Notice tone="warn">{notice}</Notice>
        </View>
      ) : null}
      {failure ? (
        <Line style={styles.message}>
          <Txt kind="detail" color="danger" grow>
            {failure.text}
          </Txt>
          {failure.signedOut ? <TextLink label="重新登录" onPress={signIn} /> : null}
        </Line>
      ) : null}
      {offlineText ? (
        <Line style={styles.message}>
          <Txt kind="detail" grow>{`暂时不能上传：${offlineText}`}</Txt>
          <TextLink label="重试" onPress={askAboutUploads} />
        </Line>
      ) : null}
      <Actions style={styles.additions}>
        <TextLink icon="image-outline" label={imageLabel} disabled={cannotAdd} onPress={() => addMedia('images')} />
        <TextLink
          icon="videocam-outline"
          label={hasVideo ? '已加视频' : '视频'}
          disabled={cannotAdd || hasVideo}
          onPress={() => addMedia('videos')}
        />
        <Column grow />
        <SwitchRow compact label="匿名" checked={draft.anonymous} onChange={anonymous => change({ anonymous })} />
      </Actions>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { justifyContent: 'space-between', paddingHorizontal: GUTTER, paddingVertical: 10 },
  banner: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: radius.sm },
  writing: { alignItems: 'flex-start' },
  body: { minHeight: 200 },
  foot: { paddingHorizontal: GUTTER, paddingVertical: 4, borderTopWidth: StyleSheet.hairlineWidth },
  additions: { columnGap: 22 },
  message: { paddingTop: 8 },
});
