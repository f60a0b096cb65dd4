/*
 * Collects links for one answer in three groups: research tools, calculators that the answer calls
 * for, and tools of the agent's specialty. Calculator links are built alike in both of the latter
 * groups and fill in patient values when they are opened. The active patient comes from the
 * workbench, and earlier questions come from the agent's conversation.
 */
import { conversationWith } from '#/agents/ask/conversation';
import type { AgentTurn } from '#/agents/ask/turns';
import { labsMentioned, labsTitle, openLabs } from '#/content/labs/labsLookup';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { Chip, ChipRow, Column, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { useNow } from '#/core/time/useNow';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { relatedTools } from '#/workbench/scores/relatedTools';
import { hasValuesToPrefill, prefillFromAnswer, withEarlierQuestions } from './calculatorLinks';

const MAX_SPECIALTY_TOOLS = 6;

type Link = { label: string; open: () => void };

type RelatedToolsProps = { agent: AgentDef; turn: AgentTurn };

/** Links to the research tools and calculators that fit an answer. */
export function RelatedTools({ agent, turn }: RelatedToolsProps) {
  const { q, a, tools } = turn;
  const { active } = useWorkbench();
  const now = useNow();
  // Builds the link without working out any values; `open` does that on each tap, so it uses the
  // turns that the conversation holds by then.
  const calculator = (key: string, title: string): Link => ({
    label: `🧮 ${title}`,
    open() {
      // Reads the earlier questions only after a tap. Otherwise every answer on the screen would read all of them.
      const asked = withEarlierQuestions(turn, conversationWith(agent).get().turns);
      router.push(screenRoute('tool', key, { v: prefillFromAnswer(key, asked, active) }));
    },
  });

  // Searches the question as well as the answer, whereas the calculators below are matched against
  // the answer and the tool results of the turn.
  const researchTools = hasTab(agent, 'labs') ? labsMentioned(`${q}\n${a}`) : [];
  const mentionedTools = relatedTools(
    a,
    tools?.results?.map(({ key }) => key),
  );
  // Only agents with a `role` have this group. Tools already listed above are removed before the
  // cut to six, so they take up no places: of 9 keys with 2 mentioned and 1 unknown to `toolMeta`,
  // 6 remain.
  const specialtyTools = (agent.role ? getPack(agent.id).tools : [])
    .filter(key => !mentionedTools.some(tool => tool.key === key))
    .flatMap(key => toolMeta(key) ?? [])
    .slice(0, MAX_SPECIALTY_TOOLS);

  return (
    <>
      <Links
        heading="相关科研工具"
        links={researchTools.map(tool => ({ label: `🔬 ${labsTitle(tool)}`, open: () => router.push(openLabs(tool)) }))}
      />
      <Links
        heading={`相关计算器${hasValuesToPrefill(turn, active, now) ? ' · 已带入患者数值' : ''}`}
        links={mentionedTools.map(({ key, title }) => calculator(key, title))}
      />
      <Links heading="本专业工具" links={specialtyTools.map(({ key, short }) => calculator(key, short))} />
    </>
  );
}

function Links({ heading, links }: { heading: string; links: readonly Link[] }) {
  // Leaves out the heading too, so a group without links takes no space.
  if (links.length === 0) return null;
  return (
    <Column>
      <Txt kind="label">{heading}</Txt>
      <ChipRow>
        {links.map(({ label, open }, index) => (
          <Chip key={index} small label={label} onPress={open} />
        ))}
      </ChipRow>
    </Column>
  );
}
