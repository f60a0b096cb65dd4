/*
 * Lists the calculators of the agent's specialty pack as cards that open the tool or ask the agent
 * about it. The current patient from the workbench decides the hint in the header and which cards
 * carry the 可带入 badge.
 */
import type { AgentDef } from '#/core/agents/registry/types';
import { Badge, Empty, List } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { toolPrefill } from '#/workbench/scores/toolPrefill';
import { TabIntro } from './TabIntro';
import { ToolCard } from './ToolCard';

/** The specialty's calculators. They open with the current patient's values. */
export function ToolsTab({ agent, onAsk }: { agent: AgentDef; onAsk: (question: string) => void }) {
  // `active` may be missing; toolPrefill is still called with it for each card, and the badge
  // appears only if the result is truthy.
  const { active } = useWorkbench();
  const prefillHint = active
    ? `已设当前患者「${patientLabel(active)}」，打开工具会自动带入已有数值。`
    : '在工作台设了当前患者后，打开工具会自动带入年龄、肌酐等数值。';
  // A pack key without metadata becomes an empty array, which flatMap drops, so an unknown tool is
  // left out of the list instead of breaking it.
  return (
    <List
      items={getPack(agent.id).tools.flatMap(key => toolMeta(key) ?? [])}
      keyOf={tool => tool.key}
      header={<TabIntro title={`${agent.name}常用工具`} text={`${prefillHint}计算在本机完成。`} />}
      empty={
        <Empty icon="calculator-outline" title="本专业暂无内置工具" sub="可以在「工具」页按名称搜索全部计算器。" />
      }
      renderItem={({ key, icon, name, short, desc }) => (
        <ToolCard
          name={`${icon} ${name}`}
          badge={toolPrefill(key, active) ? <Badge label="可带入" /> : null}
          desc={desc}
          descLines={2}
          askLabel="问智能体怎么用 →"
          onOpen={() => goRef('tool', key)}
          onAsk={() => onAsk(`「${short}」在${agent.name}怎么用？请说明适用人群、关键界值和结果怎么指导下一步。`)}
        />
      )}
    />
  );
}
