/*
 * Walks the doctor through one bedside workflow, with a progress bar and a card per step that
 * opens the step's tool. A workflow unknown to the registry falls back to the site's page. Steps
 * are marked from the store's calculation history, not by hand, so a result saved in this shift
 * marks its step on the next render. Showing a scene also records it among the recent entries.
 */
import { useEffect } from 'react';
import { Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { getWorkflowI18n } from '#/content/workflows/registry';
import type { WorkflowLocale, WorkflowStep } from '#/content/workflows/types';
import {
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
import { goRef } from '#/core/navigation/goRef';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useStore } from '#/core/store/StoreProvider';
import { radius, useTheme } from '#/core/theme/theme';
import { isThisShift } from '#/core/time/thisShift';
import { useNow } from '#/core/time/useNow';
import { toolMeta } from './catalogueIndex';

export function SceneScreen() {
  const { key = '', title } = useRouteParams<'key' | 'title'>();
  const scene = getWorkflowI18n(key, 'zh');
  // The content is passed down as a prop, so Scene can call its hooks without conditions. The key
  // gives each workflow a fresh mount.
  if (scene) return <Scene key={key} sceneKey={key} scene={scene} />;
  // The key is encoded because it becomes a single path segment: a slash or question mark in it
  // would otherwise change the address. An empty title gets the default as well, not just an
  // absent one.
  return (
    <>
      <ScreenTitle title="床旁场景" />
      <WebFallback path={`/changjing/${encodeURIComponent(key)}`} title={title || '床旁场景'} />
    </>
  );
}

/** The steps of one bedside workflow, with those marked whose tool has a result of this shift. */
function Scene({ sceneKey, scene }: { sceneKey: string; scene: WorkflowLocale }) {
  const { state, pushRecent } = useStore();
  const { primaryInk, sub } = useTheme();
  const now = useNow();
  const { title, guideline, lead, steps, chartTemplate, disclaimer } = scene;
  const item = { kind: 'scene', key: sceneKey, title };
  // Keyed by tool, not by step: one result marks all steps that use the same tool, wherever it was
  // calculated. Several results of one tool count once.
  const calculated = new Set(state.history.filter(({ at }) => isThisShift(at, now)).map(({ toolKey }) => toolKey));

  // The effect depends on the key and title strings and not on the item object, which is new on
  // each render and would record the scene again each time. For the same reason pushRecent must
  // keep its identity between renders. The void drops its return value, which React would
  // otherwise take for a cleanup.
  useEffect(() => void pushRecent({ kind: 'scene', key: sceneKey, title }), [pushRecent, sceneKey, title]);

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ScreenTitle title="床旁场景" right={() => <FavoriteStar item={item} />} />
      <View style={styles.head}>
        <Txt size={22} weight="800">
          {title}
        </Txt>
        {guideline ? (
          <Txt size={13} weight="600" color={primaryInk}>
            {guideline}
          </Txt>
        ) : null}
        <Txt size={14} color={sub}>
          {/* The site's short link is of no use inside the app. */}
          {lead.replace(/\s*短链.*$/, '')}
        </Txt>
      </View>
      <Progress done={steps.filter(({ toolKey }) => calculated.has(toolKey)).length} of={steps.length} />
      {steps.map(step => (
        <StepCard key={step.n} step={step} done={calculated.has(step.toolKey)} />
      ))}
      {chartTemplate ? <ChartTemplate text={chartTemplate} /> : null}
      {disclaimer ? <Notice>{disclaimer}</Notice> : null}
    </ScrollView>
  );
}

function Progress({ done, of }: { done: number; of: number }) {
  const { line, primary, muted } = useTheme();
  // Two of five steps fill 40%. The floor of 1 keeps a workflow without steps at 0% instead of
  // dividing zero by zero.
  return (
    <View style={styles.progress}>
      <View style={[styles.bar, { backgroundColor: line }]}>
        <View style={[styles.filled, { backgroundColor: primary, width: `${(100 * done) / Math.max(1, of)}%` }]} />
      </View>
      <Txt size={12.5} color={muted}>{`已完成 ${done}/${of}`}</Txt>
    </View>
  );
}

function StepCard({ step, done }: { step: WorkflowStep; done: boolean }) {
  const { primary, primaryPale, line, card, sub } = useTheme();
  // May find nothing for the key; the card then just omits the icon before the call to action and
  // can still be pressed.
  const tool = toolMeta(step.toolKey);
  // The number gives way to a tick once the step is done. The label says so for screen readers, as
  // the icon and colour alone carry no text.
  return (
    <Pressable
      role="button"
      onPress={() => goRef('tool', step.toolKey)}
      style={({ pressed }) => [
        styles.step,
        { backgroundColor: card, borderColor: done ? primary : line },
        pressed && { opacity: 0.8 },
      ]}
    >
      <View
        aria-label={done ? '已完成' : undefined}
        style={[styles.badge, { backgroundColor: done ? primary : primaryPale }]}
      >
        {done ? (
          <Icon name="checkmark" size={17} color="#FFFFFF" />
        ) : (
          <Txt size={14} weight="700" color={primary}>
            {step.n}
          </Txt>
        )}
      </View>
      <View style={styles.texts}>
        <Txt size={16} weight="700">
          {step.title}
        </Txt>
        <Txt size={13.5} color={sub}>
          {step.why}
        </Txt>
        <Txt size={13.5} weight="700" color={primary}>
          {`${tool ? `${tool.icon} ` : ''}${step.cta} →`}
        </Txt>
      </View>
    </Pressable>
  );
}

function ChartTemplate({ text }: { text: string }) {
  // The text is selectable so that a part of it can be taken, while the button copies the whole.
  // The fixed-width font keeps columns aligned, and the web gets its own font list.
  return (
    <View style={styles.template}>
      <SectionHeader title="病程记录模板" sub="复制后在病历系统里补全" />
      <Card style={styles.template}>
        <Txt
          size={13}
          selectable
          style={{ fontFamily: Platform.OS === 'web' ? 'ui-monospace, monospace' : 'monospace' }}
        >
          {text}
        </Txt>
        <View style={styles.row}>
          <CopyButton label="复制模板" text={() => text} />
        </View>
      </Card>
    </View>
  );
}

/**
 * Radii of half the height make the badge a circle and round the ends of the bar. The fill's width
 * is set inline by Progress.
 */
const styles = StyleSheet.create({
  page: { gap: 12, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 32 },
  head: { gap: 6 },
  row: { flexDirection: 'row' },
  progress: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  bar: { flex: 1, height: 6, borderRadius: 3, overflow: 'hidden' },
  filled: { height: 6, borderRadius: 3 },
  step: { flexDirection: 'row', gap: 12, padding: 14, borderWidth: 1, borderRadius: radius.md },
  badge: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 4 },
  template: { gap: 10 },
});
