/*
 * Shows a decision pathway one question at a time, or the website's page if the app has no pathway
 * for the key in the route. Walk holds the whole state in `path`, the list of steps whose last one
 * is the open question or the conclusion. Trail lists the steps before it, and NodeCard shows the
 * last one. Neither changes the path itself: they report a press to Walk, which replaces the path
 * with the result of choose, returnTo or startPath. Each new path draws the screen again, and the
 * card's new layout then scrolls it into view.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import {
  Button,
  Card,
  CopyButton,
  FavoriteStar,
  Icon,
  Notice,
  ScreenTitle,
  SectionHeader,
  Txt,
  WebFallback,
} from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useSettled } from '#/core/navigation/useSettled';
import { openExternal } from '#/core/site/openExternal';
import { useStore } from '#/core/store/StoreProvider';
import { radius, useTheme } from '#/core/theme/theme';
import { getPathway } from './registry';
import type { Pathway, PathwayNode, PathwayOption, SourceRef } from './types';
import { choose, nodeOf, type PathStep, returnTo, startPath, summary } from './walk';

/**
 * Space that reveal leaves above or below the question card when it scrolls.
 */
const MARGIN = 16;

export function PathwayScreen() {
  const { key = '', title } = useRouteParams<'key' | 'title'>();
  const pathway = getPathway(key);
  // The React key makes a fresh Walk for each pathway. Without it, a route change to another
  // pathway would keep the old steps, which belong to other questions.
  if (pathway) return <Walk key={pathway.key} pathway={pathway} />;
  return (
    <>
      <ScreenTitle title="诊疗路径" />
      <WebFallback path={`/lujing/${encodeURIComponent(key)}`} title={title || '诊疗路径'} />
    </>
  );
}

/** One decision pathway, walked question by question. */
function Walk({ pathway }: { pathway: Pathway }) {
  const { pushRecent } = useStore();
  const { primaryInk, sub } = useTheme();
  // Passed as a function so that the first path is made once and not on each render.
  const [path, setPath] = useState(() => startPath(pathway));
  const scroll = useRef<ScrollView>(null);
  // A ref and not state, because a new height matters only for the next scroll and needs no new
  // render. It is 0 until the first layout.
  const viewport = useRef(0);
  const { key, title, specialty, updated, refs } = pathway;
  const item = { kind: 'pathway', key, title };
  // May be missing, for example if an option leads to a node that does not exist. The screen then
  // shows a warning in place of the card.
  const node = nodeOf(pathway, path.at(-1));

  // Depends on the strings and not on `item`, which is a new object on each render and would run
  // the effect each time. `void` keeps React from taking the result as a cleanup function.
  useEffect(() => void pushRecent({ kind: 'pathway', key, title }), [pushRecent, key, title]);

  /** Moves the next question into view as the answers above it grow, no further than it takes. */
  function reveal({ nativeEvent }: LayoutChangeEvent) {
    const { y, height } = nativeEvent.layout;
    // How far to scroll until the card's bottom edge and the margin are visible. With a card at
    // 500, 400 high, in a viewport of 700, this is 500 + 400 + 16 - 700 = 216. It is 0 if
    // everything fits.
    const needed = Math.max(0, y + height + MARGIN - viewport.current);
    // The second limit keeps the top of a tall card visible. If the card above were 900 high, 716
    // would be needed, but the scroll stops at 500 - 16 = 484. The first question scrolls to 0, so
    // that the title and summary stay in view, also after a restart.
    scroll.current?.scrollTo({ y: path.length > 1 ? Math.min(needed, y - MARGIN) : 0 });
  }

  return (
    <ScrollView
      ref={scroll}
      contentContainerStyle={styles.page}
      onLayout={({ nativeEvent }) => {
        viewport.current = nativeEvent.layout.height;
      }}
    >
      <ScreenTitle title="诊疗路径" right={() => <FavoriteStar item={item} />} />
      <View style={styles.head}>
        <Txt size={22} weight="800">
          {title}
        </Txt>
        <Txt size={13} weight="600" color={primaryInk}>
          {[specialty, updated].filter(Boolean).join(' · ')}
        </Txt>
        <Txt size={14} color={sub}>
          {pathway.summary}
        </Txt>
      </View>
      <Trail pathway={pathway} path={path} onReturn={index => setPath(returnTo(path, index))} />
      <View onLayout={reveal}>
        {node ? (
          <NodeCard node={node} step={path.length} onChoose={option => setPath(choose(path, option))}>
            {path.length > 1 ? (
              <>
                <Button
                  small
                  kind="ghost"
                  icon="arrow-undo-outline"
                  label="上一步"
                  onPress={() => setPath(returnTo(path, path.length - 2))}
                />
                <Button
                  small
                  kind="ghost"
                  icon="refresh"
                  label="重新开始"
                  onPress={() => setPath(startPath(pathway))}
                />
              </>
            ) : null}
            {node.end ? <CopyButton label="复制决策过程" text={() => summary(pathway, path)} /> : null}
          </NodeCard>
        ) : (
          <Notice tone="warn">路径节点缺失，请重新开始。</Notice>
        )}
      </View>
      {refs.length > 0 ? <Sources refs={refs} /> : null}
      <Notice>本站原创整理的指南决策逻辑，非指南原文；阈值已对照指南核实。仅供执业医师参考。</Notice>
    </ScrollView>
  );
}

/**
 * `onReturn` gets the step's index in the path, counted from 0, although the rows show numbers
 * from 1.
 */
type TrailProps = { pathway: Pathway; path: readonly PathStep[]; onReturn: (index: number) => void };

/** The answers so far; each leads back to its question. */
function Trail({ pathway, path, onReturn }: TrailProps) {
  const { muted, faint, line, bgAlt } = useTheme();
  // The last step has no answer yet, so a path of one step would give an empty card. With three
  // steps, two rows appear.
  if (path.length < 2) return null;
  return (
    <Card padded={false} style={styles.clip}>
      {path.slice(0, -1).map((step, index) => (
        <Pressable
          key={index}
          role="button"
          onPress={() => onReturn(index)}
          style={({ pressed }) => [
            styles.answer,
            index > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: line },
            pressed && { backgroundColor: bgAlt },
          ]}
        >
          <Txt size={13} weight="700" color={muted}>
            {index + 1}
          </Txt>
          <View style={styles.grow}>
            <Txt size={12} color={muted}>
              {nodeOf(pathway, step)?.title}
            </Txt>
            <Txt size={14} weight="700">
              {step.choice}
            </Txt>
          </View>
          <Icon name="return-up-back" size={17} color={faint} />
        </Pressable>
      ))}
    </Card>
  );
}

type NodeCardProps = {
  node: PathwayNode;
  /** Counted from 1. */
  step: number;
  onChoose: (option: PathwayOption) => void;
  /**
   * Buttons below the text. They are shown at a conclusion or after the first step; otherwise
   * their row is left out, so that it adds no empty gap.
   */
  children: ReactNode;
};

function NodeCard({ node, step, onChoose, children }: NodeCardProps) {
  const { tl, primary, line, muted } = useTheme();
  // The options stay disabled until this is true. The step number is part of the text, so that two
  // nodes with the same title in succession still count as a change.
  const settled = useSettled(`${step} ${node.title}`);
  // `end` tells the two kinds of node apart: a conclusion has a level and a recommendation, a
  // question has options. The level picks the colour.
  const accent = node.end ? tl[node.level] : primary;
  return (
    <Card style={[styles.node, node.end ? { borderWidth: 1.5, borderColor: accent } : { borderColor: line }]}>
      <View style={styles.heading}>
        {node.end ? (
          <View style={[styles.dot, { backgroundColor: accent }]} />
        ) : (
          <Icon name="help-circle" size={18} color={accent} />
        )}
        <Txt size={13.5} weight="700" color={accent} style={styles.grow}>
          {`${node.end ? '结论' : `第 ${step} 步`} · ${node.title}`}
        </Txt>
      </View>
      {node.end ? (
        <Txt size={16} selectable>
          {node.rec}
        </Txt>
      ) : (
        <Txt size={18} weight="700">
          {node.q}
        </Txt>
      )}
      {node.note ? (
        <Txt size={13} color={muted} selectable>
          {node.note}
        </Txt>
      ) : null}
      {node.end ? null : <Options options={node.options} disabled={!settled} onChoose={onChoose} />}
      {node.end || step > 1 ? <View style={styles.buttons}>{children}</View> : null}
    </Card>
  );
}

type OptionsProps = {
  options: readonly PathwayOption[];
  disabled: boolean;
  onChoose: (option: PathwayOption) => void;
};

function Options({ options, disabled, onChoose }: OptionsProps) {
  const { primary, primaryPale, input, inputLine } = useTheme();
  // Labels serve as React keys, so they must differ within one question.
  return options.map(option => (
    <Pressable
      key={option.label}
      role="button"
      disabled={disabled}
      onPress={() => onChoose(option)}
      style={({ pressed }) => [
        styles.option,
        pressed
          ? { borderColor: primary, backgroundColor: primaryPale }
          : { borderColor: inputLine, backgroundColor: input },
      ]}
    >
      <Txt weight="600" style={styles.grow}>
        {option.label}
      </Txt>
      <Icon name="arrow-forward" size={17} color={primary} />
    </Pressable>
  ));
}

/**
 * A source with an address is a link, one without is plain text. The citation is the React key in
 * both cases, so no two sources of a pathway may have the same one.
 */
function Sources({ refs }: { refs: readonly SourceRef[] }) {
  const { primary, sub } = useTheme();
  return (
    <View style={styles.sources}>
      <SectionHeader title="来源" />
      <Card style={styles.cites}>
        {refs.map(({ cite, url }) =>
          url ? (
            <Pressable key={cite} role="link" hitSlop={4} onPress={() => void openExternal(url)}>
              <Txt size={13} color={primary}>
                {cite}
              </Txt>
            </Pressable>
          ) : (
            <Txt key={cite} size={13} color={sub}>
              {cite}
            </Txt>
          ),
        )}
      </Card>
    </View>
  );
}

/**
 * `grow` lets a text take the free width, which pushes the icon after it to the right edge. `clip`
 * keeps the background of a pressed answer inside the card.
 */
const styles = StyleSheet.create({
  page: { gap: 16, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 32 },
  head: { gap: 6 },
  grow: { flex: 1 },
  clip: { overflow: 'hidden' },
  answer: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 9 },
  node: { gap: 12, padding: 16 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    paddingHorizontal: 14,
    paddingVertical: 11,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  sources: { gap: 10 },
  cites: { gap: 10 },
});
