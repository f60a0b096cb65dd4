/*
 * Draws the personal tab: the account card, groups of links, the choice of theme and the version
 * row. Destinations are mostly described as `Entry` records, which `Links` turns into rows, so a
 * new destination usually needs only a new record. `Me` picks the parts that depend on the
 * sign-in, while `Community`, `Appearance` and `About` read their own data through hooks. Lists
 * that depend on no state are constants; those with counts or status texts are built on each
 * render.
 */
import type { Href } from 'expo-router';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { useAuth } from '#/core/auth/AuthProvider';
import { isSiteAdmin, SITE_ADMIN_LINKS } from '#/core/auth/siteAdmin';
import {
  Avatar,
  Button,
  Card,
  Column,
  confirm,
  Line,
  type Option,
  Page,
  PageTitle,
  Row,
  RowCard,
  Screen,
  Section,
  Segmented,
  Txt,
} from '#/core/controls';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { useNotices } from '#/core/notices/useNotices';
import type { Doctor } from '#/core/server/records';
import { APP_VERSION, SITE_HOST } from '#/core/site/addresses';
import { usePrefs, useStore } from '#/core/store/StoreProvider';
import type { ThemeMode } from '#/core/store/storeState';
import { joinWithDots } from '#/core/text/joinTexts';
import type { Glyph } from '#/core/theme/glyph';
import { useAppUpdate } from '#/core/update/UpdatePrompt';
import { build } from '#/platform/build';
import { pressVersion, versionText } from './version';

/**
 * `open` is either a route, which `Links` pushes, or a function, which runs on the press instead.
 * A function suits entries that need something other than a push. `title` is also the React key of
 * the row, so it must be unique within its list.
 */
type Entry = { icon: Glyph; title: string; sub?: string; open: Href | (() => void) };

const SIGN_IN_REASON = '登录后可在同行广场发帖、回复、点赞与转发；与网站医生工作台同一账号。';

/**
 * `Me` shows these rows whether or not a doctor is signed in. Entries made with `viewerRoute` take
 * a path and a title, while `/music` is a route of the app itself.
 */
const DOCTOR_PAGES: readonly Entry[] = [
  { icon: 'grid-outline', title: '工作台概览', open: viewerRoute('/doctor?tab=overview', '工作台') },
  { icon: 'musical-notes-outline', title: 'Tunewell Play', sub: '听歌', open: '/music' },
  { icon: 'person-outline', title: '编辑资料', open: viewerRoute('/doctor?tab=profile', '编辑资料') },
  { icon: 'images-outline', title: '研图任务', open: viewerRoute('/doctor?tab=respic-jobs', '研图任务') },
  { icon: 'key-outline', title: '修改密码', open: viewerRoute('/doctor?tab=password', '修改密码') },
];

const SITE_PAGES: readonly Entry[] = [
  { icon: 'newspaper-outline', title: '更新日志', open: viewerRoute('/changelog', '更新日志') },
  { icon: 'pulse-outline', title: '服务状态', open: viewerRoute('/status', '服务状态') },
  { icon: 'shield-outline', title: '免责声明', open: viewerRoute('/disclaimer', '免责声明') },
  { icon: 'lock-closed-outline', title: '隐私政策', open: viewerRoute('/privacy', '隐私政策') },
  { icon: 'information-circle-outline', title: '关于我们', open: viewerRoute('/guanyuwomen', '关于我们') },
];

/**
 * The keys are the values stored in `prefs.theme`, and `Shell` hands that value to the window's
 * colour scheme. Changing a key therefore affects settings that are already stored, not just this
 * control.
 */
const THEMES: readonly Option<ThemeMode>[] = [
  { key: 'system', label: '跟随系统' },
  { key: 'light', label: '浅色' },
  { key: 'dark', label: '深色' },
];

export function Me() {
  const { doctor, account, logout } = useAuth();

  // Nothing happens unless the question is confirmed. A rejected `logout` is caught here, because
  // the button doesn't wait for this promise and the rejection would otherwise go unhandled.
  async function confirmLogout() {
    if (await confirm('退出登录', '退出后仍可使用临床工具与科研 Labs。', '退出')) await logout().catch(() => {});
  }

  // The administration links carry their target as `route`, so it is renamed to `open` to fit
  // `Entry`. `isSiteAdmin` needs both values, because the phone number may come from the doctor's
  // record or from the account.
  return (
    <Screen>
      <Page>
        <PageTitle title="我的" />
        {doctor ? <DoctorCard doctor={doctor} /> : <SignInCard />}
        {isSiteAdmin(doctor, account) ? (
          <Links
            title="网站管理"
            sub="总后台，在 App 里直接处理"
            entries={SITE_ADMIN_LINKS.map(({ route, ...link }) => ({ ...link, open: route }))}
          />
        ) : null}
        <Community signedIn={!!doctor} />
        <Links title="医生工作台" entries={DOCTOR_PAGES} />
        <Appearance />
        <About />
        {doctor ? <Button kind="danger" label="退出登录" onPress={confirmLogout} /> : null}
        <Txt kind="caption" center>
          {`Nornwick App v${APP_VERSION} · 仅供持照临床人员参考`}
        </Txt>
      </Page>
    </Screen>
  );
}

/**
 * Everything except `entries` goes to the section's header, and everything except `open` goes to
 * the row. For example, the entry with `open: '/music'` gets a handler that pushes `/music`, while
 * a function is passed on as it is.
 */
function Links({ entries, ...header }: { title: string; sub?: string; entries: readonly Entry[] }) {
  return (
    <Section {...header}>
      <RowCard>
        {entries.map(({ open, ...entry }) => (
          <Row key={entry.title} {...entry} onPress={typeof open === 'function' ? open : () => router.push(open)} />
        ))}
      </RowCard>
    </Section>
  );
}

function DoctorCard({ doctor }: { doctor: Doctor }) {
  const { name, title, department, hospital, avatar_url } = doctor;
  // `||` also catches an empty text, so a doctor with neither title nor department still gets a
  // second line. The hospital's line is left out entirely if there is none.
  return (
    <Card>
      <Line gap={14}>
        <Avatar size={56} name={name} uri={avatar_url} />
        <Column grow gap={0}>
          <Txt kind="heading">{name}</Txt>
          <Txt kind="detail">{joinWithDots(title, department) || '认证医生'}</Txt>
          {hospital ? <Txt kind="detail">{hospital}</Txt> : null}
        </Column>
      </Line>
    </Card>
  );
}

/**
 * Signing in uses the app's own screen, but registering opens a page of the website through
 * `viewerRoute`.
 */
function SignInCard() {
  return (
    <Card gap={10}>
      <Txt kind="heading">登录医生账号</Txt>
      <Txt kind="detail">{SIGN_IN_REASON}</Txt>
      <Line gap={10}>
        <Button label="登录" grow onPress={() => router.push('/login')} />
        <Button
          label="注册"
          kind="ghost"
          grow
          onPress={() => router.push(viewerRoute('/doctor/register', '医生注册'))}
        />
      </Line>
    </Card>
  );
}

function Community({ signedIn }: { signedIn: boolean }) {
  const { unread } = useNotices();
  const { favorites, history } = useStore().state;
  const { chosen, pack, deptName, subNames } = useSpecialty();
  const specialty = joinWithDots(pack.name, deptName, subNames.join('、'));
  // With `unread` at 0 the notices row falls back to its general description; with 3 it reads "3
  // 条新推送". The posts row leads to the login while nobody is signed in. Favourites use `navigate`
  // instead of a push, because `/` is the first tab of the navigator that this page already
  // belongs to.
  const entries: Entry[] = [
    {
      icon: 'medal-outline',
      title: '我的专业',
      sub: chosen ? specialty : '未设置，工作台按通用内容显示',
      open: '/specialty',
    },
    {
      icon: 'notifications-outline',
      title: '消息',
      sub: unread ? `${unread} 条新推送` : '智能体知识推送',
      open: '/notices',
    },
    { icon: 'create-outline', title: '我的帖子', open: signedIn ? '/mine' : '/login' },
    { icon: 'star-outline', title: '收藏', sub: `${favorites.length} 项`, open: () => router.navigate('/') },
    { icon: 'document-text-outline', title: '计算记录', sub: `${history.length} 条，仅本机`, open: '/history' },
    { icon: 'chatbubbles-outline', title: '问答记录', sub: '所有智能体的回答，可搜索，仅本机', open: '/asks' },
    { icon: 'library-outline', title: '影像病例库', sub: '随访结案的病例，按亚专业归档，仅本机', open: '/cases' },
    { icon: 'cloud-offline-outline', title: '离线与缓存', sub: '影像知识条目存在本机，没网也能看', open: '/lixian' },
  ];
  return <Links title="社区" entries={entries} />;
}

function Appearance() {
  const { prefs, setPrefs } = usePrefs();
  // Only `theme` is passed to `setPrefs`. An effect in `Shell` watches this preference and applies
  // the new scheme to the window, so nothing more is needed here.
  return (
    <Section title="外观">
      <Segmented label="外观" options={THEMES} value={prefs.theme} onChange={theme => setPrefs({ theme })} />
    </Section>
  );
}

function About() {
  const update = useAppUpdate();
  // The text and the tap handler of the version row get the same `update`, so they agree: while
  // the row announces a downloaded update, for instance, a tap applies it.
  const entries: Entry[] = [
    { icon: 'globe-outline', title: 'Nornwick官网', sub: SITE_HOST, open: viewerRoute('/', 'Nornwick') },
    {
      icon: 'cloud-download-outline',
      title: '版本与更新',
      sub: versionText(update, build.installedVersion().version),
      open: () => void pressVersion(update),
    },
    ...SITE_PAGES,
  ];
  return <Links title="关于" entries={entries} />;
}
