/*
 * Lists research tools as cards, ordered by the doctor's directions until something is typed into
 * the search. Opening a card goes to the tool, while its link builds a question about the tool's
 * conditions, data format and reporting and passes it to onAsk.
 */
import { useState } from 'react';
import { labsForDirections, labsTitle, openLabs, searchLabs } from '#/content/labs/labsLookup';
import { Badge, Empty, List, SearchBar } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { useTheme } from '#/core/theme/theme';
import { TabIntro } from './TabIntro';
import { ToolCard } from './ToolCard';

/** The research tools that fit the doctor's research topics. The search finds all research tools. */
export function LabsTab({ subs, onAsk }: { subs: readonly string[]; onAsk: (question: string) => void }) {
  const { tag } = useTheme();
  // A query of spaces alone counts as no search, since it is trimmed for the test; searchLabs
  // itself receives the text as typed.
  const [query, setQuery] = useState('');
  // With no directions chosen, the hint tells the doctor where to choose them instead of claiming
  // an order.
  const orderHint =
    subs.length > 0 ? '按你在「我的偏好」里选的研究方向排好。' : '在「我的偏好」里选研究方向后，这里按方向排序。';
  return (
    <List
      items={query.trim() ? searchLabs(query) : labsForDirections(subs)}
      keyOf={tool => tool.href}
      header={
        <>
          <TabIntro title="Nornwick科研工具" text={`${orderHint}数据在本机计算，不上传。`} />
          <SearchBar value={query} onChangeText={setQuery} placeholder="搜工具：样本量、生存分析、ROC、倾向评分…" />
        </>
      }
      empty={<Empty icon="flask-outline" title="没有匹配的工具" sub="换个说法，或直接去「问答」里描述研究设计。" />}
      renderItem={tool => (
        <ToolCard
          name={tool.name}
          badge={tool.tag ? <Badge label={tool.tag} tone={tag.research} /> : null}
          desc={tool.desc}
          descLines={3}
          askLabel="先问智能体怎么用 →"
          onOpen={() => router.push(openLabs(tool))}
          onAsk={() =>
            onAsk(`我的研究要用「${labsTitle(tool)}」，请说明适用条件、需要准备的数据格式和结果怎么写进论文。`)
          }
        />
      )}
    />
  );
}
