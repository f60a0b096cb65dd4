import { Text } from 'react-native';
import { Card, CopyButton, Line, Txt } from '#/core/controls';
import { type DiffSegment, diffSegments } from './diffSegments';
import { Legend, PENS, STRUCK, UNDERLINED } from './markings';

const ADDED = { label: '新增/修改', pen: { ...PENS.green, ...UNDERLINED } };
const REMOVED = { label: '删除', pen: { ...PENS.red, ...STRUCK } };
const TO_FILL_IN = { label: '〔请补充〕〔请核对〕需医生填写', pen: { ...PENS.yellow, ...UNDERLINED } };

function penOf({ t, s }: DiffSegment) {
  if (t === '=') return undefined;
  if (t === '-') return REMOVED.pen;
  return /〔请补充|〔请核对/.test(s) ? TO_FILL_IN.pen : ADDED.pen;
}

type RevisedReportProps = { sent: string; revised: string; onlyRules: boolean; outdated: boolean };

/** The service's revision against the text that was sent. */
export function RevisedReport({ sent, revised, onlyRules, outdated }: RevisedReportProps) {
  return (
    <Card gap={10}>
      <Line>
        <Txt kind="strong" grow>
          修改后报告
        </Txt>
        {outdated ? null : (
          <CopyButton label={onlyRules ? '复制（仅规则修正）' : '复制修改后报告'} text={() => revised} />
        )}
      </Line>
      <Legend entries={[ADDED, REMOVED, TO_FILL_IN]} />
      <Txt selectable>
        {diffSegments(sent, revised).map((segment, at) => (
          <Text key={at} style={penOf(segment)}>
            {segment.s}
          </Text>
        ))}
      </Txt>
    </Card>
  );
}
