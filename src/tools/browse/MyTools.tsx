/*
 * Shows the tools that fit the doctor's chosen specialty, or an invitation to choose one. The
 * chosen agent and sub-specialties go through mySpecialtyTools, which yields the agent, the chosen
 * directions, the common tools and the other directions. Those parts are laid out in that order as
 * sections, and pressing a tool goes to it through goRef. The specialty card and the hint both
 * lead to the same page for changing the choice.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSpecialty } from '#/agents/specialty/useSpecialty';
import { Card, Chip, Empty, Icon, ScreenTitle, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { useTheme } from '#/core/theme/theme';
import type { ToolMeta } from './catalogueIndex';
import { mySpecialtyTools, type SpecialtyTools } from './specialtyTools';

const chooseSpecialty = () => router.push('/specialty');

/** The tools of the doctor's specialty by sub-specialty. */
export function MyTools() {
  const { chosen, agent, subs } = useSpecialty();
  // Both conditions are needed: a choice must have been made and its agent must be known, since
  // the agent's id is the key to the tools. Otherwise null selects the empty state.
  const selection = chosen && agent ? mySpecialtyTools(agent.id, subs) : null;
  return (
    <>
      <ScreenTitle title="我的专业工具" />
      {selection ? (
        <Selection selection={selection} />
      ) : (
        <Empty
          icon="star-outline"
          title="还没选专业"
          sub="选好专业和亚专业后，这里按你的方向整理常用评分和计算器。"
          action="选择专业"
          onAction={chooseSpecialty}
        />
      )}
    </>
  );
}

function Selection({ selection: { agent, mine, common, others } }: { selection: SpecialtyTools }) {
  // A chosen direction keeps its section even with no tools, so that the doctor sees it was taken
  // into account. The common and other parts vanish when empty, and the hint appears only while no
  // direction is listed.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <SpecialtyCard />
      {mine.map(({ key, label, tools }) => (
        <Section key={key} title={label} tools={tools} empty="这个方向暂时没有专用计算器，可以直接问智能体。" />
      ))}
      {mine.length === 0 ? <SubspecialtyHint /> : null}
      {common.length > 0 ? <Section title={`${agent.name}常用`} tools={common} /> : null}
      {others.length > 0 ? <Others lists={others} /> : null}
      <TextLink
        label="查看全部临床工具 ›"
        onPress={() => router.push({ pathname: '/list/[kind]', params: { kind: 'tools' } })}
      />
    </ScrollView>
  );
}

function SpecialtyCard() {
  // Reads the specialty from the hook again because the selection carries neither the department
  // nor the sub-specialty names. The agent may be absent by type here, though the parent renders
  // this card only when there is one.
  const { agent, deptName, subNames } = useSpecialty();
  const { primary, muted } = useTheme();
  // The second line joins the parts that aren't empty. Department 内科 with sub-specialties 甲 and 乙
  // reads "内科 · 甲、乙"; with no department and no sub-specialty only "未选亚专业" is left, without a
  // stray dot.
  return (
    <Card style={styles.row} onPress={chooseSpecialty}>
      {agent ? <Icon name={agent.icon} size={24} color={primary} /> : null}
      <View style={styles.grow}>
        <View style={styles.row}>
          <Txt size={16} weight="700" style={styles.grow}>
            {agent?.name}
          </Txt>
          <Txt size={13} weight="600" color={primary}>
            修改 ›
          </Txt>
        </View>
        <Txt size={13} color={muted}>
          {[deptName, subNames.join('、') || '未选亚专业'].filter(Boolean).join(' · ')}
        </Txt>
      </View>
    </Card>
  );
}

function SubspecialtyHint() {
  const { primary, sub } = useTheme();
  return (
    <Card style={styles.row} onPress={chooseSpecialty}>
      <Icon name="options-outline" size={20} color={primary} />
      <Txt size={14} color={sub} style={styles.grow}>
        选上亚专业，工具会按方向分好组
      </Txt>
      <Txt size={13} weight="600" color={primary}>
        去选 ›
      </Txt>
    </Card>
  );
}

/**
 * The empty text is optional because the section of common tools is rendered only when it has
 * some. A caller that may pass an empty list should give the text, or the section has nothing
 * under its heading.
 */
function Section({ title, tools, empty }: { title: string; tools: readonly ToolMeta[]; empty?: string }) {
  const { primary, muted } = useTheme();
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <View style={[styles.bar, { backgroundColor: primary }]} />
        <Txt size={16} weight="700" style={styles.grow}>
          {title}
        </Txt>
        <Txt size={12.5} color={muted}>{`${tools.length} 个`}</Txt>
      </View>
      {tools.length > 0 ? (
        <ToolList tools={tools} />
      ) : (
        <Txt size={13.5} color={muted}>
          {empty}
        </Txt>
      )}
    </View>
  );
}

function ToolList({ tools }: { tools: readonly ToolMeta[] }) {
  const { line, bgAlt, muted, faint } = useTheme();
  // The divider is drawn above each row but the first, so three tools get two lines. The full name
  // is left out where it equals the short one. The card has no padding, so that rows reach its
  // edges, and it clips their pressed background.
  return (
    <Card padded={false} style={styles.clip}>
      {tools.map(({ key, icon, short, name }, index) => (
        <Pressable
          key={key}
          role="button"
          onPress={() => goRef('tool', key)}
          style={({ pressed }) => [
            styles.tool,
            index > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: line },
            pressed && { backgroundColor: bgAlt },
          ]}
        >
          <Txt size={20}>{icon}</Txt>
          <View style={styles.grow}>
            <Txt weight="700" lines={1}>
              {short}
            </Txt>
            {name === short ? null : (
              <Txt size={12.5} color={muted} lines={1}>
                {name}
              </Txt>
            )}
          </View>
          <Icon name="chevron-forward" size={17} color={faint} />
        </Pressable>
      ))}
    </Card>
  );
}

/** The specialty's other directions; at most one is open. */
function Others({ lists }: { lists: SpecialtyTools['others'] }) {
  // Holds the key, not the entry, so the open list is looked up afresh on each render. The empty
  // string means that none is open, and a key that is no longer among the lists likewise shows
  // nothing.
  const [openKey, setOpenKey] = useState('');
  const open = lists.find(({ key }) => key === openKey);
  // Pressing the open chip clears the key and closes its list; pressing another replaces the key,
  // which closes the first list in the same step.
  return (
    <View style={styles.section}>
      <Txt size={16} weight="700">
        其他亚专业
      </Txt>
      <View style={styles.chips}>
        {lists.map(({ key, label }) => (
          <Chip
            key={key}
            label={label}
            active={key === openKey}
            onPress={() => setOpenKey(key === openKey ? '' : key)}
          />
        ))}
      </View>
      {open ? <ToolList tools={open.tools} /> : null}
    </View>
  );
}

function TextLink({ label, onPress }: { label: string; onPress: () => void }) {
  const { primary } = useTheme();
  // The hit slop widens the touch area by 10 points on each side without moving the layout.
  return (
    <Pressable role="link" hitSlop={10} onPress={onPress} style={styles.link}>
      <Txt size={14} weight="600" color={primary} center>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 32 },
  grow: { flex: 1 },
  clip: { overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  section: { gap: 10 },
  bar: { width: 4, height: 16, borderRadius: 2 },
  tool: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 9,
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  link: { alignSelf: 'center' },
});
