import { useEffect } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { getWorkflowI18n } from '#/content/workflows/registry';
import type { WorkflowLocale, WorkflowStep } from '#/content/workflows/types';
import {
  Actions,
  Card,
  Column,
  CopyButton,
  FavoriteStar,
  Icon,
  Line,
  Notice,
  Page,
  PageTitle,
  ProgressBar,
  Prose,
  Screen,
  Section,
  Txt,
  WebFallback,
} from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { useRouteParams } from '#/core/navigation/routeParams';
import { sitePath } from '#/core/site/sitePaths';
import { useStore } from '#/core/store/StoreProvider';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { useTheme } from '#/core/theme/theme';
import { useNow } from '#/core/time/useNow';
import { Discussion } from '#/square/posts/Discussion';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { calculatedTools } from '#/workbench/scores/calculatedTools';

export function SceneScreen() {
  const { key = '', title } = useRouteParams<'key' | 'title'>();
  const scene = getWorkflowI18n(key, 'zh');
  if (scene) return <Scene key={key} sceneKey={key} scene={scene} />;
  return (
    <Screen title="床旁场景">
      <WebFallback path={sitePath('scene', encodeUrlPart(key))} title={title || '床旁场景'} />
    </Screen>
  );
}

/** Shows one bedside workflow. A step is marked as done if its calculator has a result from this shift. */
function Scene({ sceneKey, scene }: { sceneKey: string; scene: WorkflowLocale }) {
  const { state, pushRecent } = useStore();
  const { wb } = useWorkbench();
  const now = useNow();
  const { title, guideline, lead, steps, chartTemplate, disclaimer } = scene;
  const leadWithoutSiteLink = lead.replace(/\s*短链.*$/, '');
  const item = { kind: 'scene', key: sceneKey, title };
  const calculatedToolKeys = calculatedTools(state.history, wb, now);

  useEffect(() => void pushRecent({ kind: 'scene', key: sceneKey, title }), [pushRecent, sceneKey, title]);

  return (
    <Screen title="床旁场景" right={<FavoriteStar item={item} />}>
      <Page>
        <Column gap={6}>
          <PageTitle title={title} sub={guideline} />
          <Prose kind="detail">{leadWithoutSiteLink}</Prose>
        </Column>
        <Progress done={steps.filter(({ toolKey }) => calculatedToolKeys.has(toolKey)).length} total={steps.length} />
        {steps.map(step => (
          <StepCard key={step.n} step={step} done={calculatedToolKeys.has(step.toolKey)} />
        ))}
        {chartTemplate ? <ChartTemplate text={chartTemplate} /> : null}
        {disclaimer ? <Notice>{disclaimer}</Notice> : null}
        <Discussion anchorType="scene" anchorKey={sceneKey} anchorTitle={title} />
      </Page>
    </Screen>
  );
}

function Progress({ done, total }: { done: number; total: number }) {
  return (
    <Line gap={10}>
      <Column grow>
        <ProgressBar label="步骤进度" fraction={done / total} />
      </Column>
      <Txt kind="caption">{`已完成 ${done}/${total}`}</Txt>
    </Line>
  );
}

function StepCard({ step, done }: { step: WorkflowStep; done: boolean }) {
  const { primary, primaryPale } = useTheme();
  const tool = toolMeta(step.toolKey);
  return (
    <Card gap={12} style={[styles.step, done && { borderColor: primary }]} onPress={() => goRef('tool', step.toolKey)}>
      <View
        aria-label={done ? '已完成' : undefined}
        style={[styles.number, { backgroundColor: done ? primary : primaryPale }]}
      >
        {done ? (
          <Icon name="checkmark" size={17} color="onPrimary" />
        ) : (
          <Txt kind="strong" color="primaryInk">
            {step.n}
          </Txt>
        )}
      </View>
      <Column grow gap={4}>
        <Txt kind="strong">{step.title}</Txt>
        <Prose kind="detail" selectable={false}>
          {step.why}
        </Prose>
        <Txt kind="label" color="primary">{`${tool ? `${tool.icon} ` : ''}${step.cta} →`}</Txt>
      </Column>
    </Card>
  );
}

function ChartTemplate({ text }: { text: string }) {
  return (
    <Section title="病程记录模板" sub="复制后在病历系统里补全">
      <Card gap={10}>
        <Txt kind="detail" selectable style={styles.template}>
          {text}
        </Txt>
        <Actions>
          <CopyButton label="复制模板" text={() => text} />
        </Actions>
      </Card>
    </Section>
  );
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row' },
  number: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  template: { fontFamily: Platform.OS === 'web' ? 'ui-monospace, monospace' : 'monospace' },
});
