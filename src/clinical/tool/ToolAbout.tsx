/*
 * Combines two sources under one key: the tool itself gives the icon, name and description, while
 * its catalogue entry gives the caption and decides whether the link to the imaging topic appears.
 */
import { Column, IconTile, Line, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import type { ClinicalTool } from '#/tools/types';

/** The head of a tool's screen: icon, name, group and description. */
export function ToolAbout({ tool }: { tool: ClinicalTool }) {
  // May be missing for a key. Then the caption and the topic link are left out, and the rest is
  // still drawn.
  const meta = toolMeta(tool.key);
  return (
    <Column gap={10}>
      <Line gap={12}>
        <IconTile emoji={tool.icon || '🩺'} size={48} />
        <Column grow gap={0}>
          <Txt kind="heading">{tool.name}</Txt>
          {meta ? <Txt kind="caption">{meta.guideline ? `指南决策 · ${meta.dept}` : meta.group}</Txt> : null}
        </Column>
      </Line>
      {tool.desc ? <Txt kind="detail">{tool.desc}</Txt> : null}
      {meta?.dept === '骨肌影像' ? (
        <TextLink
          role="link"
          label="骨肌影像测量专题：全部测量方法与正常值 ›"
          onPress={() => router.push('/topic/msk')}
        />
      ) : null}
    </Column>
  );
}
