import { Button, Card, Notice, Page, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { Discussion } from '#/square/posts/Discussion';
import type { ClinicalTool } from '#/tools/types';
import { DocumentPanel } from './DocumentPanel';
import { ToolAbout } from './ToolAbout';
import { toolAnchor } from './toolAnchor';

/** Shows a tool that runs as a page of the site, with a button that opens this page. */
export function InteractiveTool({ tool, path }: { tool: ClinicalTool; path: string }) {
  const open = () => router.push(viewerRoute(path, tool.short || tool.name));
  return (
    <Page>
      <ToolAbout tool={tool} />
      <Card gap={14}>
        <Txt center>这是交互式评估，需要逐项标记或上传图像。</Txt>
        <Button label="打开交互式评估" icon="open-outline" onPress={open} />
      </Card>
      {tool.note ? <Notice>{tool.note}</Notice> : null}
      <DocumentPanel toolKey={tool.key} />
      <Discussion {...toolAnchor(tool)} />
    </Page>
  );
}
