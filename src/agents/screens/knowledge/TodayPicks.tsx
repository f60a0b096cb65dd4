/*
 * Draws a card with one tile for each page recommended today: a coloured tag, the title and, if
 * there is one, a summary. The picks are loaded for the agent, those that can't be opened are
 * dropped, and a tap opens the page in the viewer.
 */
import { StyleSheet } from 'react-native';
import { agentApi } from '#/core/agents/client/agentApi';
import type { AgentDef } from '#/core/agents/registry/types';
import { Card, Tappable, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { useLoad } from '#/core/state/useLoad';
import { useTheme } from '#/core/theme/theme';

/**
 * The keys light and dark must match the theme's scheme values, which index this object to get the
 * text colour.
 */
const DEFAULT_TAG = { label: '推荐', light: '#9A6B12', dark: '#FFF3D6' };

const PICK_TAGS = new Map([
  ['today', { label: '今日', light: '#245F5A', dark: '#E8F1EF' }],
  ['push', { label: '推送', light: '#5E4A8C', dark: '#EFEAF7' }],
  ['pick', DEFAULT_TAG],
]);

/** The pages that the service recommends today. Nothing is shown if there are none. */
export function TodayPicks({ agent }: { agent: AgentDef }) {
  const { scheme, primaryPale, line } = useTheme();
  const { data } = useLoad(agent.id, () => agentApi(agent).todayPicks());
  // A pick without a path has no page to open. Until the data has come, the list is empty.
  const picks = data?.items.filter(({ path }) => path) ?? [];
  if (picks.length === 0) return null;
  return (
    <Card style={{ borderWidth: 1.5, borderColor: primaryPale }}>
      <Txt kind="strong">今日推荐</Txt>
      {picks.map(({ title, summary, path, tag }, index) => {
        // A tag that isn't in the map still gets a label and a colour.
        const tagStyle = PICK_TAGS.get(tag) ?? DEFAULT_TAG;
        // The first tile has no line above it: at index 0 the style is false, which React Native
        // ignores.
        return (
          <Tappable
            key={index}
            onPress={() => router.push(viewerRoute(path, title))}
            style={index > 0 && [styles.further, { borderTopColor: line }]}
          >
            <Txt weight="600" lines={2}>
              <Txt kind="label" color={tagStyle[scheme]}>{`${tagStyle.label}  `}</Txt>
              {title}
            </Txt>
            {summary ? (
              <Txt kind="caption" lines={2}>
                {summary}
              </Txt>
            ) : null}
          </Tappable>
        );
      })}
    </Card>
  );
}

/**
 * The line's colour depends on the theme, so it is added at render time and not here.
 */
const styles = StyleSheet.create({ further: { paddingTop: 8, borderTopWidth: StyleSheet.hairlineWidth } });
