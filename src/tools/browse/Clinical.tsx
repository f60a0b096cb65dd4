/*
 * Draws the clinical start page, from which the doctor reaches the search, the specialty tools,
 * the tiles of the catalogue, single tools and groups of tools. Names, counts and groups come from
 * the catalogue index, so the page is drawn without waiting for the calculators. Their registry is
 * loaded in the background after the first render, and a failure there is ignored. The parts share
 * no state: each reads its own from the store, the specialty or the index, and a tap leads to
 * another route.
 */
import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSpecialty } from '#/agents/specialty/useSpecialty';
import {
  Card,
  Chip,
  type Entry,
  EntryTiles,
  Icon,
  Row,
  SearchBar,
  SectionHeader,
  StatusShade,
  Txt,
} from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { useStore } from '#/core/store/StoreProvider';
import { useTheme } from '#/core/theme/theme';
import { interactions } from '#/platform/interactions';
import { loadRegistry } from '#/tools/screen/useClinicalTool';
import { type CatalogCounts, catalogCounts, clinicalGroups, toolMeta } from './catalogueIndex';
import { mySpecialtyTools } from './specialtyTools';

/** Shown until the doctor has pinned tools. */
const FREQUENT_TOOLS: readonly string[] = [
  'egfr',
  'crcl',
  'gcs',
  'nihss',
  'curb65',
  'qsofa',
  'sofa',
  'wells_pe',
  'heart_score',
  'cha2ds2vasc',
  'hasbled',
  'news2',
];

/**
 * Limits the pinned tools alone. FREQUENT_TOOLS is shown uncut, so its length has to be kept in
 * check by hand.
 */
const MAX_PINNED = 12;
const MAX_GROUPS = 14;
const MAX_DIRECTIONS = 4;

/**
 * Leaves the group out of the parameters when there is none, so that the route doesn't receive an
 * undefined value.
 */
const list = (kind: string, group?: string) => ({
  pathname: '/list/[kind]' as const,
  params: group ? { kind, group } : { kind },
});

/**
 * The counts of the first four tiles come from the catalogue, while the other texts are fixed and
 * must be changed by hand. The tile 用药安全 opens the list of tools with a group, the same parameter
 * that ToolGroups fills, so its text has to match the group's name.
 */
const entriesOf = ({ tools, guidelines, pathways, scenes }: CatalogCounts): Entry[] => [
  { icon: 'calculator-outline', title: '临床工具', sub: `${tools} 个评分/计算器`, open: list('tools') },
  { icon: 'ribbon-outline', title: '指南决策', sub: `${guidelines} 个，附推荐等级`, open: list('guidelines') },
  { icon: 'git-branch-outline', title: '诊疗路径', sub: `${pathways} 条决策树`, open: list('pathways') },
  { icon: 'albums-outline', title: '床旁场景', sub: `${scenes} 个一病一流程`, open: list('scenes') },
  { icon: 'beaker-outline', title: '检验解读', sub: '化验单逐项判读', open: viewerRoute('/jianyan', '检验解读') },
  { icon: 'medical-outline', title: '用药安全', sub: '剂量·肾调·相互作用', open: list('tools', '用药安全') },
  { icon: 'body-outline', title: '骨肌测量', sub: '18 个测量·正常值与方法', open: '/topic/msk' },
  { icon: 'clipboard-outline', title: '量表', sub: '专科评估量表', open: viewerRoute('/liangbiao', '量表') },
  { icon: 'barcode-outline', title: 'ICD 编码', sub: '诊断编码检索', open: viewerRoute('/icd', 'ICD 编码') },
];

/** The doctor's door into the catalogue. */
export function Clinical() {
  // The function form counts the catalogue once when the page mounts, and not on each render.
  const [entries] = useState(() => entriesOf(catalogCounts()));
  const { bg, muted } = useTheme();
  const { top } = useSafeAreaInsets();

  // The calculators are there before the first one is opened, and it shows at once.
  useEffect(() => interactions.after(() => void loadRegistry().catch(() => {})), []);

  // The page scrolls beneath the status bar, so its content starts 14 below the safe area: an
  // inset of 47 gives a padding of 61.
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <StatusShade />
      <ScrollView contentContainerStyle={[styles.page, { paddingTop: top + 14 }]}>
        <View>
          <Txt size={26} weight="800">
            临床
          </Txt>
          <Txt size={13} color={muted}>
            床旁评分、指南决策与诊疗路径 · 本机计算，不上传
          </Txt>
        </View>
        <SearchBar value="" placeholder="搜工具、指南、路径，如 eGFR、脓毒症" onPress={() => router.push('/search')} />
        <SpecialtyCard />
        <EntryTiles entries={entries} />
        <ToolChips />
        <ToolGroups />
      </ScrollView>
    </View>
  );
}

function SpecialtyCard() {
  const { primary, primaryInk, primaryPale, muted } = useTheme();
  const { chosen, agent, subs } = useSpecialty();
  // Stays null until a specialty is chosen and its agent is found; the card then shows an
  // invitation instead of a count.
  const selection = chosen && agent ? mySpecialtyTools(agent.id, subs) : null;
  // Prefers the doctor's own directions. If there are none but the specialty has common tools, a
  // single general chip stands for them, and otherwise the row of chips is left out. Of six
  // directions the first four are shown. The labels also serve as keys, so they must differ.
  const directions = selection?.mine.length
    ? selection.mine.map(({ label }) => label)
    : selection?.common.length
      ? ['本专业常用']
      : [];
  return (
    <Card style={styles.specialty} onPress={() => router.push(chosen ? '/mytools' : '/specialty')}>
      <View style={styles.specialtyRow}>
        <View style={[styles.tile, { backgroundColor: primaryPale }]}>
          <Icon name={(chosen && agent?.icon) || 'star-outline'} size={20} color={primary} />
        </View>
        <View style={styles.grow}>
          <Txt weight="700" color={primary}>
            我的专业工具
          </Txt>
          <Txt size={12.5} color={muted} lines={1}>
            {selection
              ? `${selection.agent.name} · ${selection.count} 个常用评分/计算器`
              : '选好专业和亚专业，按方向整理工具'}
          </Txt>
        </View>
        <Icon name="chevron-forward" size={17} color={primary} />
      </View>
      {directions.length > 0 ? (
        <View style={styles.chips}>
          {directions.slice(0, MAX_DIRECTIONS).map(label => (
            <Chip key={label} small label={label} tone={{ bg: primaryPale, fg: primaryInk }} />
          ))}
        </View>
      ) : null}
    </Card>
  );
}

/** The pinned tools, else those that everyone needs. */
function ToolChips() {
  const { favorites } = useStore().state;
  // Filters before cutting, so that favorites of other kinds don't use up places: 20 favorites
  // with 15 tools among them give 12 chips.
  const pinned = favorites.filter(({ kind }) => kind === 'tool').slice(0, MAX_PINNED);
  // The first pinned tool already replaces the whole default list; the two are never mixed.
  const keys = pinned.length > 0 ? pinned.map(({ key }) => key) : FREQUENT_TOOLS;
  // A key for which toolMeta finds nothing is dropped by flatMap, so a favorite that the catalogue
  // doesn't know leaves no broken chip.
  return (
    <View style={styles.section}>
      {pinned.length > 0 ? (
        <SectionHeader title="我的常用" />
      ) : (
        <SectionHeader title="高频工具" sub="在工具页点星标即可钉到这里" />
      )}
      <View style={styles.chips}>
        {keys
          .flatMap(key => toolMeta(key) ?? [])
          .map(({ key, icon, short }) => (
            <Chip key={key} label={`${icon} ${short}`} onPress={() => goRef('tool', key)} />
          ))}
      </View>
    </View>
  );
}

function ToolGroups() {
  // Keeps the first 14 groups in the order of the index and works them out once per mount. Further
  // groups are reached through the header's link to the full list.
  const [groups] = useState(() => clinicalGroups().slice(0, MAX_GROUPS));
  const { muted, faint } = useTheme();
  // A group takes the icon of its first tool, or the stethoscope if it has none. The last row is
  // found in the shortened list, so with 14 groups it is index 13.
  return (
    <View style={styles.section}>
      <SectionHeader title="按专科" action="全部" onAction={() => router.push(list('tools'))} />
      <Card padded={false} style={styles.clip}>
        {groups.map(({ group, items }, index) => (
          <Row
            key={group}
            emoji={items[0]?.icon ?? '🩺'}
            title={group}
            last={index === groups.length - 1}
            onPress={() => router.push(list('tools', group))}
            right={
              <View style={styles.count}>
                <Txt size={13} color={muted}>
                  {items.length}
                </Txt>
                <Icon name="chevron-forward" size={17} color={faint} />
              </View>
            }
          />
        ))}
      </Card>
    </View>
  );
}

/**
 * The card of groups has no padding, so its rows touch the edges; clip keeps them inside its
 * rounded corners.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { gap: 16, paddingHorizontal: 16, paddingBottom: 32 },
  grow: { flex: 1 },
  clip: { overflow: 'hidden' },
  section: { gap: 10, marginTop: 4 },
  specialty: { gap: 10 },
  specialtyRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tile: { width: 38, height: 38, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
