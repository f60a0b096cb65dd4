import { useState } from 'react';
import { Platform } from 'react-native';
import { TabIntro } from '#/agents/screens/TabIntro';
import { Page } from '#/core/controls';
import { IMAGING_WORKFLOWS } from './imagingWorkflows';
import { WorkflowCard, type WorkflowCardProps } from './WorkflowCard';

type WorkflowTabProps = Pick<WorkflowCardProps, 'onAsk'> & { summarizeDesk: () => string };

/** The everyday tasks of an imaging doctor as forms, of which one is open at a time. */
export function ImagingWorkflowTab({ summarizeDesk, onAsk }: WorkflowTabProps) {
  const [openKey, setOpenKey] = useState(IMAGING_WORKFLOWS[0]?.key);
  return (
    // A tap on a field makes a browser scroll. With "on-drag", this scrolling would close the keyboard again.
    <Page keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}>
      <TabIntro
        title="AI 时代的放射科工作流"
        text="AI 已经进入分诊、预读、定量和报告环节，影像医生的重心转向把关、复核、沟通和决策参与。每张卡片对应一个日常环节：填入要点，智能体按该环节的固定结构回答，并附上可直接计算的工具。"
      />
      {IMAGING_WORKFLOWS.map(workflow => (
        <WorkflowCard
          key={workflow.key}
          workflow={workflow}
          open={workflow.key === openKey}
          onToggle={() => setOpenKey(workflow.key === openKey ? undefined : workflow.key)}
          deskSummary={summarizeDesk()}
          onAsk={onAsk}
        />
      ))}
    </Page>
  );
}
