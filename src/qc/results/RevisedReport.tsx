import { Text } from 'react-native';
import { Card, CopyButton, Line, Txt } from '#/core/controls';
import { type DiffSegment, diffSegments } from './diffSegments';
import { Legend, PENS, STRUCK, UNDERLINED } from './markings';

const ADDED = { label: '新增/修改', pen: { ...PENS.green, ...UNDERLINED } };
const REMOVED = { label: '删除', pen: { ...PENS.red, ...STRUCK } };
const TO_FILL_IN = { label: '〔请补充〕〔请核对〕需医生填写', pen: { ...PENS.yellow, ...UNDERLINED } };

const PLACEHOLDER = /〔请(?:补充|核对)/g;

function penOf({ t, s }: DiffSegment) {
  if (t === '=') return undefined;
  if (t === '-') return REMOVED.pen;
  return s.search(PLACEHOLDER) < 0 ? ADDED.pen : TO_FILL_IN.pen;
}

type RevisionProps = { sentText: string; revised: string; leftToCheck: number; onlyRules?: boolean; outdated: boolean };

/** Shows the corrected report with its changes marked. `leftToCheck` counts the places that the doctor must check. */
export function RevisedReport({ sentText, revised, leftToCheck, onlyRules, outdated }: RevisionProps) {
  const placeholderCount = revised.match(PLACEHOLDER)?.length ?? 0;
  // Uses the larger number, not the sum: a 〔请补充〕 (please add) often stands at one of the places in `leftToCheck`.
  const countToCheck = Math.max(leftToCheck, placeholderCount);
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
            done={countToCheck > 0 ? `已复制，仍有 ${countToCheck} 处待核对` : undefined}
          />
        )}
      </Line>
      {revised === sentText ? null : <Legend entries={[ADDED, REMOVED, TO_FILL_IN]} />}
      <Txt selectable>
        {diffSegments(sentText, revised).map((segment, index) => (
          <Text key={index} style={penOf(segment)}>
            {segment.s}
          </Text>
        ))}
      </Txt>
    </Card>
  );
}
