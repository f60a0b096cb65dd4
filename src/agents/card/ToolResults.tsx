import { StyleSheet, View } from 'react-native';
import type { ToolCalc, ToolRun } from '#/core/agents/client/records';
import { Badge, Chip, ChipRow, Column, Tappable, Txt } from '#/core/controls';
import { openSiteHref } from '#/core/markdown/siteLinks';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { radius, useTheme } from '#/core/theme/theme';
import { flagDefinitionsOf, recognisedParams } from './recognisedValues';

/** Longer values are shown in a smaller size. */
const MAX_LARGE_VALUE_LENGTH = 8;

type ToolResultsProps = {
  tools: ToolRun | null | undefined;
  glucoseUnit?: string;
  showParams?: boolean;
  /** Returns the address that opens if the doctor taps a result. */
  linkOf: (tool: { key: string; href: string }) => string;
};

/** Shows the scores that the service has computed for a patient, and what else it found in the patient's values. */
export function ToolResults({ tools, glucoseUnit, showParams = true, linkOf }: ToolResultsProps) {
  const { tag, goldPale } = useTheme();
  if (!tools) return null;
  const { results = [], pending = [], pathways = [], scenes = [], notes = [] } = tools;
  const openTool = (tool: { key: string; href: string; name: string }) => openSiteHref(linkOf(tool), tool.name);
  const params = recognisedParams(tools, glucoseUnit);
  const flags = flagDefinitionsOf(tools);
  if ([results, pending, pathways, params].every(list => list.length === 0)) return null;
  const furtherLinks = [
    ...pathways.map(({ title, href }) => ({ href, title, label: `诊疗路径 · ${title}`, tone: tag.anchor })),
    ...scenes.map(({ name, icon, href }) => {
      return { href, title: name, label: `${icon ? `${icon} ` : ''}床旁场景 · ${name}`, tone: tag.research };
    }),
  ];

  return (
    <Column gap={10}>
      {showParams && params.length + flags.length > 0 ? (
        <ChipRow>
          <Txt kind="caption">识别到</Txt>
          {params.map(({ key, text, isAddedByAi }) => (
            <Badge key={key} label={text} level="plain" tone={isAddedByAi ? { bg: goldPale, fg: 'gold' } : undefined} />
          ))}
          {flags.map(({ key, label }) => (
            <Badge key={key} label={label} />
          ))}
        </ChipRow>
      ) : null}
      {notes.length > 0 ? <Txt kind="caption">{notes.join('；')}</Txt> : null}
      {results.length > 0 ? (
        <>
          <Txt kind="label">{`Nornwick临床工具 · 已计算 ${results.length} 项`}</Txt>
          <View style={styles.tiles}>
            {results.map((result, index) => (
              <ResultTile key={index} result={result} onPress={() => openTool(result)} />
            ))}
          </View>
        </>
      ) : null}
      {pending.length > 0 ? (
        <>
          <Txt kind="label">补充参数还可算</Txt>
          <ChipRow>
            {pending.map((tool, index) => (
              <PendingChip key={index} tool={tool} onPress={() => openTool(tool)} />
            ))}
          </ChipRow>
        </>
      ) : null}
      {furtherLinks.length > 0 ? (
        <ChipRow>
          {furtherLinks.map(({ href, title, label, tone }) => (
            <Chip key={href} small tone={tone} label={label} onPress={() => openSiteHref(href, title)} />
          ))}
        </ChipRow>
      ) : null}
    </Column>
  );
}

function ResultTile({ result, onPress }: { result: ToolCalc; onPress: () => void }) {
  const { name, level, primary, lines, assumed } = result;
  const { levelPale } = useTheme();
  const value = String(primary.value);
  const assumption = assumed?.length ? `假设：${assumed.join('；')}` : '';
  return (
    <Tappable
      label={joinNonEmpty('，', [joinNonEmpty(' ', [name, value, primary.unit]), assumption, '打开计算器核对'])}
      onPress={onPress}
      style={[styles.tile, { backgroundColor: levelPale[level] }]}
    >
      <Txt kind="label" color="ink" lines={1}>
        {name}
      </Txt>
      <Txt size={value.length > MAX_LARGE_VALUE_LENGTH ? 15 : 24} weight="800" color={level}>
        {value}
        {primary.unit ? <Txt kind="caption">{` ${primary.unit}`}</Txt> : null}
      </Txt>
      <Txt kind="caption" lines={2}>
        {primary.label + (lines?.[0] ? ` · ${lines[0].v}` : '')}
      </Txt>
      {assumption ? (
        <Txt kind="caption" color="gold" lines={3}>
          {assumption}
        </Txt>
      ) : null}
    </Tappable>
  );
}

type PendingChipProps = { tool: NonNullable<ToolRun['pending']>[number]; onPress: () => void };

function PendingChip({ tool: { name, missing }, onPress }: PendingChipProps) {
  const { faint } = useTheme();
  return (
    <Tappable onPress={onPress} style={[styles.pending, { borderColor: faint }]}>
      <Txt kind="label" color="ink">
        {name}
      </Txt>
      {missing.length > 0 ? <Txt kind="caption">{`缺 ${missing.join('、')}`}</Txt> : null}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: { flexBasis: '40%', flexGrow: 1, minWidth: 130, padding: 12, borderRadius: radius.md },
  pending: {
    maxWidth: '100%',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.sm,
  },
});
