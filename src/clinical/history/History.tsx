/*
 * Lists the saved entries from the store as cards, each of which can be reopened at its source,
 * copied or deleted. The store owns the list: deleting and clearing go through its functions, and
 * their results are handed to tellIfUnsaved. The screen keeps no copy of the history, and each
 * card holds only whether its own text is expanded.
 */
import { useState } from 'react';
import {
  Card,
  copyText,
  Empty,
  IconButton,
  Line,
  List,
  Screen,
  Tappable,
  TextLink,
  Txt,
  tellIfUnsaved,
} from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { openTab } from '#/core/navigation/openTab';
import { useStore } from '#/core/store/StoreProvider';
import type { HistoryEntry } from '#/core/store/storeState';
import { clock } from '#/core/time/time';
import { historyTextToCopy } from './historyTextToCopy';

/** The calculations and texts that were saved on this phone. */
export function History() {
  const { state, removeHistory, clearHistory } = useStore();
  // Placed in the title bar only while the history has entries, so an empty list offers nothing to
  // clear.
  const clearButton = (
    <TextLink kind="strong" color="danger" label="清空" onPress={() => tellIfUnsaved(clearHistory())} />
  );
  return (
    <Screen title="计算记录" right={state.history.length > 0 ? clearButton : null}>
      <List
        items={state.history}
        keyOf={({ id }) => id}
        header={<Txt kind="caption">记录只保存在这台设备上，最多 200 条。</Txt>}
        empty={
          <Empty
            icon="document-text-outline"
            title="还没有计算记录"
            sub="在工具里点「复制入病历」或「存记录」即可保存。"
          />
        }
        renderItem={entry => <Entry entry={entry} onRemove={() => tellIfUnsaved(removeHistory(entry.id))} />}
      />
    </Screen>
  );
}

/** Opens the screen where the entry was made: the workbench for a progress note, otherwise a calculator or an agent. */
function openSource({ toolKey }: HistoryEntry) {
  // The workbench is a tab of its own. Every other key, including one such as "agent:cardio", is
  // passed whole to goRef under the kind "tool".
  if (toolKey === 'workbench') openTab('/');
  else goRef('tool', toolKey);
}

function Entry({ entry, onRemove }: { entry: HistoryEntry; onRemove: () => void }) {
  // Goes only from false to true: the tap handler is dropped once the text is open, so a card
  // stays expanded until it is unmounted.
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <Card>
      <Line gap={20}>
        <Tappable onPress={() => openSource(entry)} style={{ flex: 1 }}>
          <Txt kind="strong">{entry.toolName}</Txt>
          <Txt kind="caption">{clock(entry.at)}</Txt>
        </Tappable>
        <IconButton
          name="copy-outline"
          label="复制"
          size={20}
          color="primary"
          onPress={() => copyText(historyTextToCopy(entry))}
        />
        <IconButton name="trash-outline" label="删除" size={20} color="muted" onPress={onRemove} />
      </Line>
      {/* The text is selectable only when expanded, because selectable text swallows the tap that expands it. */}
      <Tappable onPress={isExpanded ? undefined : () => setIsExpanded(true)} expanded={isExpanded}>
        <Txt kind="detail" lines={isExpanded ? undefined : 8} selectable={isExpanded}>
          {entry.emr}
        </Txt>
      </Tappable>
    </Card>
  );
}
