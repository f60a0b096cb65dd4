/*
 * Shows the musculoskeletal measurement tools grouped by region, with a row of chips that scrolls
 * to a region. Each region's view is stored in a ref under its group key, and a chip tap measures
 * that view against the content view and scrolls the page there. This works only while the content
 * starts at scroll offset 0, which the styles ensure.
 */
import { useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { Card, Chip, ChipRow, Chips, IconButton, Page, Screen, Section, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { useTheme } from '#/core/theme/theme';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { type MskTopicGroup, mskTopic } from '#/tools/imaging/measurements/topic';
import { ToolBlock } from './ToolBlock';

const TITLE = '骨肌影像测量';

export function MskTopicScreen() {
  // The initializer function runs only on the first render, so the groups aren't built again and
  // keep their identity.
  const [groups] = useState(() => mskTopic('zh'));
  const page = useRef<ScrollViewInstance>(null);
  const content = useRef<ViewInstance>(null);
  // Filled by the ref callbacks below. React calls them with null on unmount, so an entry may be
  // null or absent and is read with optional chaining.
  const sections = useRef<Record<string, ViewInstance | null>>({});

  // Measures the position at each tap, because a browser reports no new layout if a section only moves down.
  const scrollToSection = (key: string) => {
    // The offset stops 8 short of the section to leave a little space above it: a section at 500
    // scrolls to 492. Without the content view there is nothing to measure against, and the tap
    // does nothing.
    if (content.current)
      sections.current[key]?.measureLayout(content.current, (_, top) =>
        page.current?.scrollTo({ y: top - 8, animated: true }),
      );
  };
  const openSitePage = () => router.push(viewerRoute('/zhuanti/guji-celiang', TITLE));

  return (
    <Screen title={TITLE} right={<IconButton name="globe-outline" label="网页版" onPress={openSitePage} />}>
      <Page ref={page} style={styles.page}>
        <View ref={content} collapsable={false} style={styles.content}>
          <Intro count={groups.flatMap(group => group.tools).length} />
          <Chips
            scroll
            small
            value={null}
            options={groups.map(({ key, title, tools }) => ({ key, label: `${title} ${tools.length}` }))}
            onChange={scrollToSection}
          />
          {groups.map(group => (
            <View
              key={group.key}
              collapsable={false}
              ref={view => {
                // The braces keep the callback from returning the assigned view, since React
                // expects a ref callback to return nothing or a cleanup function.
                sections.current[group.key] = view;
              }}
            >
              <Region group={group} />
            </View>
          ))}
        </View>
      </Page>
    </Screen>
  );
}

function Intro({ count }: { count: number }) {
  const { primaryPale } = useTheme();
  return (
    <Card gap={4} style={{ backgroundColor: primaryPale, borderColor: primaryPale }}>
      <Txt kind="strong" color="primaryInk">
        {count} 个测量工具 · 正常值与意义
      </Txt>
      <Txt kind="detail">
        脊柱、颅颈交界、肩、髋、膝与下肢力线、足踝、腕和骨密度。每项列出测量方法和文献参考区间，填入数值即可分级；阈值存在年龄、性别和体位差异，供执业医师参考。
      </Txt>
    </Card>
  );
}

function Region({ group }: { group: MskTopicGroup }) {
  // A key for which toolMeta finds nothing becomes an empty array, which flatMap drops. If no key
  // is left, the label and the chips are omitted together.
  const related = group.related.flatMap(key => toolMeta(key) ?? []);
  return (
    <Section title={group.title}>
      {group.tools.map(tool => (
        <ToolBlock key={tool.key} tool={tool} />
      ))}
      {related.length > 0 ? (
        <>
          <Txt kind="label">相关评分与规则</Txt>
          <ChipRow>
            {related.map(({ key, short }) => (
              <Chip key={key} small label={short} onPress={() => goRef('tool', key)} />
            ))}
          </ChipRow>
        </>
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  // The content has the top margin, and the page has none. So a position in the content equals the scroll offset.
  page: { paddingTop: 0 },
  content: { gap: 14, paddingTop: 12 },
});
