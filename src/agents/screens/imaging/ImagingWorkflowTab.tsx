import { useState } from 'react';
import { Platform } from 'react-native';
import { TabIntro } from '#/agents/screens/TabIntro';
import { Page } from '#/core/controls';
import { IMAGING_WORKFLOWS } from './imagingWorkflows';
import { WorkflowCard, type WorkflowCardProps } from './WorkflowCard';

type WorkflowTabProps = Pick<WorkflowCardProps, 'onAsk'> & { filled: () => string };

/** The steps of an imaging doctor's day, one of them open at a time. */
export function ImagingWorkflowTab({ filled, onAsk }: WorkflowTabProps) {
  const [openKey, setOpenKey] = useState(IMAGING_WORKFLOWS[0]?.key);
  return (
    // A browser reports the scroll that reveals a field as a drag, and would take the keyboard away again.
    <Page keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}>
      <TabIntro
        title="AI 时代的放射科工作流"
        text="AI 已经进入分诊、预读、定量和报告环节，影像医生的重心转向把关、复核、沟通和决策参与。每张卡片对应一个日常环节：填入要点，智能体按该环节的固定结构回答，并附上可直接计算的工具。"
      />
      {IMAGING_WORKFLOWS.map(w => (
        <WorkflowCard
          key={w.key}
          w={w}
          open={w.key === openKey}
          onToggle={() => setOpenKey(w.key === openKey ? undefined : w.key)}
          filled={filled()}
          onAsk={onAsk}
        />
      ))}
    </Page>
  );
}
