import { Text } from 'react-native';
import { Card, CopyButton, Line, Txt } from '#/core/controls';
import { type DiffSegment, diffSegments } from './diffSegments';
import { Legend, PENS, STRUCK, UNDERLINED } from './markings';

const ADDED = { label: '新增/修改', pen: { ...PENS.green, ...UNDERLINED } };
const REMOVED = { label: '删除', pen: { ...PENS.red, ...STRUCK } };
const TO_FILL_IN = { label: '〔请补充〕〔请核对〕需医生填写', pen: { ...PENS.yellow, ...UNDERLINED } };

const TO_CHECK = /〔请(?:补充|核对)/g;

function penOf({ t, s }: DiffSegment) {
  if (t === '=') return undefined;
  if (t === '-') return REMOVED.pen;
  return s.search(TO_CHECK) < 0 ? ADDED.pen : TO_FILL_IN.pen;
}

type RevisedReportProps = { sent: string; revised: string; toCheck: number; onlyRules?: boolean; outdated: boolean };

/**
 * The service's revision against the text that was sent; the two are one where the phone's own fix has left nothing to
 * revise. `toCheck`: how many places are left to the doctor.
 */
export function RevisedReport({ sent, revised, toCheck, onlyRules, outdated }: RevisedReportProps) {
  const places = Math.max(toCheck, revised.match(TO_CHECK)?.length ?? 0);
  return (
    <Card gap={10}>
      <Line>
        <Txt kind="strong" grow>
          修改后报告
        </Txt>
        {outdated ? null : (
          <CopyButton
            label={onlyRules ? '复制（仅规则修正）' : '复制修改后报告'}
            text={() => revised}
            done={places > 0 ? `已复制，仍有 ${places} 处待核对` : undefined}
          />
        )}
      </Line>
      {revised === sent ? null : <Legend entries={[ADDED, REMOVED, TO_FILL_IN]} />}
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
