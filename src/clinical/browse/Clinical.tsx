/*
 * Renders the clinical landing page, where a tap on a tile, chip or row leads to a list, a viewer
 * page or a single tool. What the doctor sees comes from three sources: the catalogue index
 * supplies counts and groups, the store supplies pinned tools, and the specialty hook supplies the
 * choice that mySpecialtyTools turns into tool lists. Catalogue data is read once when a component
 * mounts, while pins and specialty are read on each render. Links to lists go through listRoute,
 * whose kind and group are the parameters that ListScreen reads.
 */
import { useEffect, useState } from 'react';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import {
  Badge,
  Card,
  Chevron,
  Chip,
  ChipRow,
  Column,
  type Entry,
  EntryTiles,
  IconTile,
  Line,
  Page,
  PageTitle,
  Row,
  RowCard,
  Screen,
  SearchBar,
  Section,
  Txt,
} from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { useStore } from '#/core/store/StoreProvider';
import { interactions } from '#/platform/interactions';
import { type CatalogCounts, catalogCounts, clinicalGroups } from '#/tools/catalogue/catalogueIndex';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { mySpecialtyTools } from './specialtyTools';

/** The tools shown to a doctor who has pinned none. */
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

const MAX_PINNED = 12;
/**
 * Limits the groups on this page. The section's 全部 action opens the unfiltered list, which has the
 * remaining groups.
 */
const MAX_GROUPS = 14;
const MAX_BADGES = 4;

/**
 * Leaves `group` out of the parameters when it is missing or empty, and ListScreen then falls back
 * to '' and shows all groups. A given group must equal a section title exactly, because
 * filterSections compares the two with ===.
 */
const listRoute = (kind: string, group?: string) => ({
  pathname: '/list/[kind]' as const,
  params: group ? { kind, group } : { kind },
});

/**
 * The `kind` in each list route has to be a key of CATALOGUE_LISTS, otherwise the list opens
 * empty. 用药安全 has no list of its own: it is the tools list, opened with that group already chosen.
 */
const catalogueEntries = ({ tools, guidelines, pathways, scenes }: CatalogCounts): Entry[] => [
  { icon: 'calculator-outline', title: '临床工具', sub: `${tools} 个评分/计算器`, open: listRoute('tools') },
  { icon: 'ribbon-outline', title: '指南决策', sub: `${guidelines} 个，附推荐等级`, open: listRoute('guidelines') },
  { icon: 'git-branch-outline', title: '诊疗路径', sub: `${pathways} 条决策树`, open: listRoute('pathways') },
  { icon: 'albums-outline', title: '床旁场景', sub: `${scenes} 个一病一流程`, open: listRoute('scenes') },
  { icon: 'beaker-outline', title: '检验解读', sub: '化验单逐项判读', open: viewerRoute('/jianyan', '检验解读') },
  { icon: 'medical-outline', title: '用药安全', sub: '剂量·肾调·相互作用', open: listRoute('tools', '用药安全') },
  { icon: 'body-outline', title: '骨肌测量', sub: '18 个测量·正常值与方法', open: '/topic/msk' },
  { icon: 'clipboard-outline', title: '量表', sub: '专科评估量表', open: viewerRoute('/liangbiao', '量表') },
  { icon: 'barcode-outline', title: 'ICD 编码', sub: '诊断编码检索', open: viewerRoute('/icd', 'ICD 编码') },
];

/** The Clinical tab: search, lists of all content, and the tools of the doctor's specialty. */
export function Clinical() {
  // The initializer function runs on the first render only, so later renders neither count the
  // catalogue again nor build new entries.
  const [entries] = useState(() => catalogueEntries(catalogCounts()));
  // Loads the calculators in advance, so that the first one opens at once.
  useEffect(() => interactions.after(() => void loadRegistry().catch(() => {})), []);

  // The search bar here works as a button. Its value stays empty, and a press opens the search
  // page, where the typing happens.
  return (
    <Screen>
      <Page>
        <PageTitle title="临床" sub="床旁评分、指南决策与诊疗路径 · 本机计算，不上传" />
        <SearchBar value="" placeholder="搜工具、指南、路径，如 eGFR、脓毒症" onPress={() => router.push('/search')} />
        <SpecialtyCard />
        <EntryTiles entries={entries} />
        <ToolChips />
        <ToolGroups />
      </Page>
    </Screen>
  );
}

function SpecialtyCard() {
  const { chosen, agent, subs } = useSpecialty();
  // Null when no specialty is chosen, and also when mySpecialtyTools doesn't know the agent. The
  // card then shows the invitation text and no badges.
  const selection = chosen && agent ? mySpecialtyTools(agent.id, subs) : null;
  const subspecialtyLabels = selection?.mine.map(({ label }) => label) ?? [];
  const commonToolsLabel = selection?.common.length ? ['本专业常用'] : [];
  // Chosen subspecialties take precedence. Without them, one general badge appears if the
  // specialty has common tools. With five chosen, the first four in the doctor's own order are
  // shown.
  const badges = subspecialtyLabels.length > 0 ? subspecialtyLabels : commonToolsLabel;
  return (
    <Card gap={10} onPress={() => router.push(chosen ? '/mytools' : '/specialty')}>
      <Line gap={12}>
        <IconTile icon={(chosen && agent?.icon) || 'star-outline'} size={38} />
        <Column grow gap={0}>
          <Txt kind="strong" color="primary">
            我的专业工具
          </Txt>
          <Txt kind="caption" lines={1}>
            {selection
              ? `${selection.agent.name} · ${selection.count} 个常用评分/计算器`
              : '选好专业和亚专业，按方向整理工具'}
          </Txt>
        </Column>
        <Chevron />
      </Line>
      {badges.length > 0 ? (
        <ChipRow>
          {badges.slice(0, MAX_BADGES).map(label => (
            <Badge key={label} label={label} />
          ))}
        </ChipRow>
      ) : null}
    </Card>
  );
}

/** Shows the tools that the doctor has pinned, or frequently used ones if there are none. */
function ToolChips() {
  const { favorites } = useStore().state;
  // Filters before it cuts. The other way round, favorites of other kinds would use up some of the
  // 12 places.
  const pinned = favorites.filter(({ kind }) => kind === 'tool').slice(0, MAX_PINNED);
  // Pinned tools replace the frequent ones completely and are not mixed with them: one pinned tool
  // gives one chip, not one plus twelve. Keys for which toolMeta has no entry are dropped below.
  const keys = pinned.length > 0 ? pinned.map(({ key }) => key) : FREQUENT_TOOLS;
  const header = pinned.length > 0 ? { title: '我的常用' } : { title: '高频工具', sub: '在工具页点星标即可钉到这里' };
  return (
    <Section {...header}>
      <ChipRow>
        {keys
          .flatMap(key => toolMeta(key) ?? [])
          .map(({ key, icon, short }) => (
            <Chip key={key} label={`${icon} ${short}`} onPress={() => goRef('tool', key)} />
          ))}
      </ChipRow>
    </Section>
  );
}

function ToolGroups() {
  // These groups come from clinicalGroups, which also builds the sections of the tools list. That
  // is why a row can pass its title as the group to open and find a section with the same name.
  const [groups] = useState(() => clinicalGroups().slice(0, MAX_GROUPS));
  return (
    <Section title="按专科" action="全部" onAction={() => router.push(listRoute('tools'))}>
      <RowCard>
        {groups.map(({ group, items }) => (
          <Row
            key={group}
            emoji={items[0]?.icon ?? '🩺'}
            title={group}
            value={String(items.length)}
            onPress={() => router.push(listRoute('tools', group))}
          />
        ))}
      </RowCard>
    </Section>
  );
}
