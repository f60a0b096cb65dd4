import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { getPathway } from '#/content/pathways/registry';
import type { Pathway, PathwayNode, PathwayOption, SourceRef } from '#/content/pathways/types';
import { choose, nodeOf, type PathStep, returnTo, startPath, summary } from '#/content/pathways/walk';
import {
  Actions,
  Button,
  Card,
  Column,
  CopyButton,
  Dot,
  FavoriteStar,
  Icon,
  Line,
  Notice,
  Page,
  PageTitle,
  Prose,
  RowCard,
  Screen,
  Section,
  Tappable,
  TextLink,
  Txt,
  WebFallback,
} from '#/core/controls';
import { Inline } from '#/core/markdown/Inline';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useHasStayedSame } from '#/core/navigation/useHasStayedSame';
import { openExternal } from '#/core/site/openExternal';
import { sitePath } from '#/core/site/sitePaths';
import { useStore } from '#/core/store/StoreProvider';
import { joinWithDots } from '#/core/text/joinTexts';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { radius, useTheme } from '#/core/theme/theme';
import { restartHold } from '#/platform/restartHold';
import { Discussion } from '#/square/posts/Discussion';

const MARGIN = 16;

export function PathwayScreen() {
  const { key = '', title } = useRouteParams<'key' | 'title'>();
  const pathway = getPathway(key);
  if (pathway) return <PathwaySteps key={pathway.key} pathway={pathway} />;
  return (
    <Screen title="诊疗路径">
      <WebFallback path={sitePath('pathway', encodeUrlPart(key))} title={title || '诊疗路径'} />
    </Screen>
  );
}

/** Leads the doctor through one decision pathway, question by question. */
function PathwaySteps({ pathway }: { pathway: Pathway }) {
  const { pushRecent } = useStore();
  const [path, setPath] = useState(() => startPath(pathway));
  const scrollView = useRef<ScrollViewInstance>(null);
  const visibleHeight = useRef(0);
  const { key, title, specialty, updated, refs } = pathway;
  const item = { kind: 'pathway', key, title };
  const node = nodeOf(pathway, path.at(-1));
  const isHalfAnswered = path.length > 1 && !node?.end;

  useEffect(() => void pushRecent({ kind: 'pathway', key, title }), [pushRecent, key, title]);
  // An update must not restart the app before the doctor has reached the conclusion.
  useEffect(() => (isHalfAnswered ? restartHold.begin() : undefined), [isHalfAnswered]);

  /** Scrolls until the whole question is visible. If a question is longer than the screen, its beginning is shown. */
  function scrollToQuestion({ nativeEvent }: LayoutChangeEvent) {
    const { y, height } = nativeEvent.layout;
    const offsetToSeeEnd = Math.max(0, y + height + MARGIN - visibleHeight.current);
    const offsetToSeeStart = y - MARGIN;
    const isFirstQuestion = path.length <= 1;
    scrollView.current?.scrollTo({ y: isFirstQuestion ? 0 : Math.min(offsetToSeeEnd, offsetToSeeStart) });
  }

  return (
    <Screen title="诊疗路径" right={<FavoriteStar item={item} />}>
      <Page
        ref={scrollView}
        onLayout={({ nativeEvent }) => {
          visibleHeight.current = nativeEvent.layout.height;
        }}
      >
        <Column gap={6}>
          <PageTitle title={title} sub={joinWithDots(specialty, updated)} />
          <Prose kind="detail">{pathway.summary}</Prose>
        </Column>
        <PreviousAnswers pathway={pathway} path={path} onReturn={index => setPath(returnTo(path, index))} />
        <View onLayout={scrollToQuestion}>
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
        <Notice>
          本站原创整理的指南决策逻辑，非指南原文；阈值依据所列指南，使用前请对照其现行版本核对。仅供执业医师参考。
        </Notice>
        <Discussion anchorType="pathway" anchorKey={key} anchorTitle={title} />
      </Page>
    </Screen>
  );
}

type PreviousAnswersProps = { pathway: Pathway; path: readonly PathStep[]; onReturn: (index: number) => void };

/** Lists the answers so far. Tapping an answer returns to its question. */
function PreviousAnswers({ pathway, path, onReturn }: PreviousAnswersProps) {
  const { line, bgAlt } = useTheme();
  if (path.length < 2) return null;
  return (
    <RowCard>
      {path.slice(0, -1).map((step, index) => (
        <Tappable
          key={index}
          onPress={() => onReturn(index)}
          pressedStyle={{ backgroundColor: bgAlt }}
          style={[styles.answer, { borderBottomColor: line }]}
        >
          <Txt kind="label">{index + 1}</Txt>
          <Column grow gap={0}>
            <Txt kind="caption">{nodeOf(pathway, step)?.title}</Txt>
            <Prose kind="strong" selectable={false}>
              {step.choice ?? ''}
            </Prose>
          </Column>
          <Icon name="return-up-back" size={17} color="faint" />
        </Tappable>
      ))}
    </RowCard>
  );
}

type NodeCardProps = {
  node: PathwayNode;
  /** Counted from 1. */
  step: number;
  onChoose: (option: PathwayOption) => void;
  children: ReactNode;
};

/** The colour of a conclusion's title, by its traffic light. */
const TITLE_COLORS = { red: 'high', amber: 'warn', green: 'ok' } as const;

function NodeCard({ node, step, onChoose, children }: NodeCardProps) {
  const { tl: trafficLightColors, ink, text } = useTheme();
  const shownQuestion = `${step} ${node.title}`;
  const acceptsTaps = useHasStayedSame(shownQuestion);
  return (
    <Card gap={12} style={node.end && { borderWidth: 1.5, borderColor: trafficLightColors[node.level] }}>
      <Line>
        {node.end ? <Dot color={trafficLightColors[node.level]} /> : <Icon name="help-circle" color="primary" />}
        <Txt kind="label" color={node.end ? TITLE_COLORS[node.level] : 'primary'} grow>
          {`${node.end ? '结论' : `第 ${step} 步`} · ${node.title}`}
        </Txt>
      </Line>
      {node.end ? <Inline text={node.rec} color={ink} size={15} /> : <Prose kind="heading">{node.q}</Prose>}
      {node.note ? <Inline text={node.note} color={text} size={13.5} /> : null}
      {node.end ? null : <Options options={node.options} disabled={!acceptsTaps} onChoose={onChoose} />}
      {node.end || step > 1 ? <Actions>{children}</Actions> : null}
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
  return options.map(option => (
    <Tappable
      key={option.label}
      disabled={disabled}
      onPress={() => onChoose(option)}
      style={[styles.option, { borderColor: inputLine, backgroundColor: input }]}
      pressedStyle={{ borderColor: primary, backgroundColor: primaryPale }}
    >
      <Prose weight="600" selectable={false} grow>
        {option.label}
      </Prose>
      <Icon name="arrow-forward" size={17} color="primary" />
    </Tappable>
  ));
}

function Sources({ refs }: { refs: readonly SourceRef[] }) {
  return (
    <Section title="来源">
      <Card gap={12}>
        {refs.map(({ cite, url }) =>
          url ? (
            <TextLink key={cite} role="link" kind="detail" label={cite} onPress={() => void openExternal(url)} />
          ) : (
            <Txt key={cite} kind="detail">
              {cite}
            </Txt>
          ),
        )}
      </Card>
    </Section>
  );
}

const styles = StyleSheet.create({
  answer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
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
});
