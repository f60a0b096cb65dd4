/*
 * Shows whose articles are being recommended and lets the doctor change that. The specialty box
 * comes first; below it are the direction and sort chips, or an invitation to choose a specialty
 * if there are no directions. View choices go up through `onChoose`, while changes of specialty
 * lead to other pages. The only local state is whether the follow sheet is open.
 */
import { useState } from 'react';
import { ALL_AGENTS, getAgent } from '#/core/agents/registry/registry';
import { Card, Chip, ChipRow, Chips, Column, Icon, IconTile, Line, Tappable, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { useTheme } from '#/core/theme/theme';
import { directionOptions, isSet, type Profiles } from './directions';
import { FollowSheet, openPreferences } from './FollowSheet';
import { MINE_SORTS, type MineSort } from './personalize';
import { SortChips } from './SortChips';
import { describeProfile } from './seniority';
import type { HubList, HubView } from './useHubList';

type MinePanelProps = {
  /**
   * Whether `dirs` is empty decides between the chips and the invitation. A doctor without a main
   * specialty can still have directions from followed specialties, and then sees the chips.
   */
  list: HubList;
  sort: MineSort;
  /**
   * Only affects the label of the first sort chip.
   */
  searching: boolean;
  /**
   * Tapping the chosen direction again sends an empty `dir`, which selects all directions.
   */
  onChoose: (choice: Partial<HubView>) => void;
};

/**
 * Shared by the link in the specialty box and the button in the invitation.
 */
const chooseSpecialty = () => router.push('/specialty');

/** The part above the recommended articles: the doctor's specialty, the specialties they follow, and the sort order. */
export function MinePanel({
  list: { mainAgentId, profiles, dirs, dir, listed },
  sort,
  searching,
  onChoose,
}: MinePanelProps) {
  const { primary, onPrimary } = useTheme();
  // Held here rather than in `SpecialtyBox`, because the invitation card opens the same sheet.
  const [isFollowSheetOpen, setFollowSheetOpen] = useState(false);
  const openFollowSheet = () => setFollowSheetOpen(true);
  return (
    <>
      <SpecialtyBox mainAgentId={mainAgentId} profiles={profiles} onFollow={openFollowSheet} />
      {dirs.length > 0 ? (
        <>
          <Chips
            scroll
            small
            options={[{ key: '', label: '全部方向' }, ...directionOptions(dirs)]}
            value={dir}
            onChange={key => onChoose({ dir: key === dir ? '' : key })}
          />
          <Line>
            <Column grow>
              <SortChips
                sorts={MINE_SORTS}
                value={sort}
                searching={searching}
                onChange={mineSort => onChoose({ mineSort })}
              />
            </Column>
            <Txt kind="caption">{`共 ${listed.length} 条`}</Txt>
          </Line>
        </>
      ) : (
        <Card gap={12} style={{ alignItems: 'center' }}>
          <IconTile icon="options-outline" size={44} />
          <Txt kind="strong">先选你的专业</Txt>
          <ChipRow>
            <Chip tone={{ bg: primary, fg: onPrimary }} label="选择我的专业" onPress={chooseSpecialty} />
            <Chip label="关注其他专业" onPress={openFollowSheet} />
          </ChipRow>
        </Card>
      )}
      <FollowSheet
        visible={isFollowSheetOpen}
        mainAgentId={mainAgentId}
        profiles={profiles}
        onClose={() => setFollowSheetOpen(false)}
      />
    </>
  );
}

/**
 * Shows the main specialty as a row of its own and the followed ones as chips. A tap on either
 * opens that agent's preferences, while the link at the top replaces the main specialty itself.
 */
function SpecialtyBox({
  mainAgentId,
  profiles,
  onFollow,
}: {
  mainAgentId?: string;
  profiles: Profiles;
  onFollow: () => void;
}) {
  // Undefined if no main specialty is found. The row is then left out and the link offers to
  // choose one.
  const agent = getAgent(mainAgentId);
  // An empty description means there is nothing to tell about the profile, so the row says that
  // the whole specialty is used and offers to set subspecialties instead of changing them.
  const description = agent && describeProfile(agent.id, profiles[agent.id]);
  // The main agent has its own row, so it is excluded here. With cardio as the main agent and
  // profiles set for cardio and endo, only endo gets a chip. `isSet` also accepts subspecialties
  // learned from questions, so a chip can appear without an explicit choice.
  const followed = ALL_AGENTS.filter(({ id }) => id !== mainAgentId && isSet(profiles[id]));
  return (
    <Card gap={12}>
      <Line gap={6}>
        <Icon name="star" size={16} color="gold" />
        <Txt kind="strong" grow>
          我的专业
        </Txt>
        <TextLink label={agent ? '换专业 ›' : '选择专业 ›'} onPress={chooseSpecialty} />
      </Line>
      {agent ? (
        <Tappable onPress={() => openPreferences(agent.id)}>
          <Line gap={12}>
            <IconTile icon={agent.icon} />
            <Column grow gap={0}>
              <Txt weight="600" lines={1}>
                {agent.name}
              </Txt>
              <Txt kind="caption">{description || '未设亚专业，按全专业推荐'}</Txt>
            </Column>
            <Txt kind="label" color="primary">
              {description ? '修改 ›' : '设亚专业 ›'}
            </Txt>
          </Line>
        </Tappable>
      ) : null}
      <ChipRow>
        {followed.length > 0 ? <Txt kind="caption">也在关注</Txt> : null}
        {followed.map(({ id, name }) => (
          <Chip key={id} small label={name} onPress={() => openPreferences(id)} />
        ))}
        <Chip small label="＋ 添加关注" onPress={onFollow} />
      </ChipRow>
    </Card>
  );
}
