/*
 * Suggests tool packs that suit the hour. `shiftGuideOffer` makes the choice from the specialty
 * and the hour, and the component only lays out the result: a coloured card for the suggested pack
 * with shortcuts to its first items, and below it a strip of all the offered packs.
 */
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { Badge, Card, Chip, ChipRow, Line, Section, Tappable, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { useTheme } from '#/core/theme/theme';
import { Strip } from '#/workbench/controls/Strip';
import { shiftGuideOffer } from './shiftGuideOffer';

export function ShiftSuggestion({ hour }: { hour: number }) {
  const { pack: specialty } = useSpecialty();
  const { primary, primaryPale, primaryInk } = useTheme();
  // `isOwn` decides whether the specialty's name goes in front of the subtitle. Each of the items
  // brings its own `open`, so the chips needn't know what they lead to.
  const { isOwn, guides, suggestedId, items } = shiftGuideOffer(specialty.id, hour);
  // If the suggested id isn't among the guides, this is `undefined`: the card is left out, and the
  // strip shows without a highlighted tile.
  const suggested = guides.find(guide => guide.id === suggestedId);
  // The badge and the chips lie on a card filled with the primary colour, so they need a pale
  // background to stand out.
  const paleTone = { bg: primaryPale, fg: primaryInk };
  return (
    <Section title="当班推荐" sub={`${isOwn ? specialty.name : ''}按时段推荐的工具包`}>
      {suggested ? (
        <Card gap={12} style={{ backgroundColor: primary }}>
          <Tappable onPress={() => goRef('pack', suggestedId)} style={{ gap: 6 }}>
            <Line>
              <Badge label="此刻推荐" tone={paleTone} />
              <Txt kind="caption" color="onPrimary">
                适合当前时段
              </Txt>
            </Line>
            <Txt kind="heading" color="onPrimary">{`${suggested.icon} ${suggested.title}`}</Txt>
            <Txt kind="detail" color="onPrimary">
              {suggested.blurb}
            </Txt>
          </Tappable>
          <ChipRow>
            {items.slice(0, 6).map(({ key, label, open }) => (
              <Chip key={key} label={label} tone={paleTone} onPress={open} />
            ))}
          </ChipRow>
        </Card>
      ) : null}
      <Strip
        tiles={guides.map(({ id, icon, title, count }) => ({
          key: id,
          emoji: icon,
          title,
          sub: `${count} 项`,
          isHighlighted: id === suggestedId,
          onPress: () => goRef('pack', id),
        }))}
      />
    </Section>
  );
}
