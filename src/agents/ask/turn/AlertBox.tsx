import { useEffect, useRef } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import type { AgentTurn } from '#/agents/ask/turns';
import { Icon, Line, Prose, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

type AlertBoxProps = Pick<AgentTurn, 'alerts' | 'adultLimits'> & {
  /** True while the answer is being written. A screen reader then reads all alerts aloud, and later only new ones. */
  isNew?: boolean;
};

const TITLE = '危急值 / 需关注';

/** Shows the patient's critical values. Draws nothing if there are none. */
export function AlertBox({ alerts, adultLimits, isNew }: AlertBoxProps) {
  const { dangerPale, danger } = useTheme();
  const text = alerts?.join('；') ?? '';
  const announcedText = useRef(isNew ? '' : text);

  // Reads new alerts aloud on Android. In a browser, the screen reader does this by itself for the role "alert".
  useEffect(() => {
    if (text && text !== announcedText.current) AccessibilityInfo.announceForAccessibility(`${TITLE}：${text}`);
    announcedText.current = text;
  }, [text]);

  if (!alerts?.length) return null;
  return (
    <View role="alert" style={[styles.box, { backgroundColor: dangerPale, borderColor: danger }]}>
      <Line gap={6}>
        <Icon name="warning" size={16} color="danger" />
        <Txt kind="strong" color="danger">
          {TITLE}
        </Txt>
      </Line>
      {alerts.map(alert => (
        <Prose key={alert} kind="detail" color="ink" weight="600">
          {alert}
        </Prose>
      ))}
      <Txt kind="caption">{adultLimits ? '按常用成人危急值界值提示，' : ''}以本院危急值制度为准。</Txt>
    </View>
  );
}

const styles = StyleSheet.create({ box: { gap: 4, padding: 12, borderWidth: 1, borderRadius: radius.sm } });
