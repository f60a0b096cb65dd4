/*
 * Draws one short Markdown text as a single selectable text with nested styled parts. `inlineRuns`
 * splits the source into runs, and `Run` picks the style and the tap action from each run's kind.
 * The caller's `onCite` also controls the splitting: without it, "[1]" is never split off and
 * stays plain text.
 */
import { Text } from 'react-native';
import { Txt } from '#/core/controls';
import { typeset } from '#/core/text/typeset';
import { type Palette, useTheme } from '#/core/theme/theme';
import { type InlineRun, inlineRuns } from './inlineRuns';
import { openLink } from './siteLinks';

type InlineProps = {
  text: string;
  /** The colour of plain text. */
  color: string;
  size: number;
  /** Makes citations tappable. Gets the first source number of the tapped citation. */
  onCite?: (source: number) => void;
};

/** A short text with bold parts, code, links and citations. */
export function Inline({ text, color, size, onCite }: InlineProps) {
  const palette = useTheme();
  return (
    <Txt selectable size={size} color={color} style={{ lineHeight: size * 1.6 }}>
      {inlineRuns(text, Boolean(onCite)).map((run, index) => (
        <Run key={index} run={run} size={size} palette={palette} onCite={onCite} />
      ))}
    </Txt>
  );
}

type RunProps = { run: InlineRun; palette: Palette } & Pick<InlineProps, 'size' | 'onCite'>;

function Run({ run, size, palette: { ink, primary, bgAlt }, onCite }: RunProps) {
  switch (run.kind) {
    // Only plain and bold runs go through `typeset`. Code, link and citation texts are shown
    // exactly as `inlineRuns` returns them.
    case 'plain':
      return typeset(run.text);
    case 'bold':
      return <Text style={{ fontWeight: '700', color: ink }}>{typeset(run.text)}</Text>;
    case 'code':
      return <Text style={{ fontFamily: 'monospace', backgroundColor: bgAlt }}>{run.text}</Text>;
    case 'link':
      return (
        <Text role="link" style={{ color: primary }} onPress={() => openLink(run.target, run.text)}>
          {run.text}
        </Text>
      );
    // The text keeps its brackets, but a tap passes on just the first number: "[12, 3]" calls
    // `onCite(12)`.
    case 'citation':
      return (
        <Text
          role="link"
          style={{ fontWeight: '700', color: primary, fontSize: size * 0.85 }}
          onPress={() => onCite?.(run.first)}
        >
          {run.text}
        </Text>
      );
  }
}
