/*
 * Collects a department, the usual questions and a contact, and sends them as one feedback
 * message. `useAction` supplies the busy state and the error, while `sent` records success. The
 * sheet shows one outcome line for both, in which an error takes precedence over the thanks.
 */
import { useState } from 'react';
import { sendFeedback } from '#/core/agents/client/agentApi';
import { Button, Field, Sheet, Txt } from '#/core/controls';
import { clearIfUnchanged } from '#/core/state/clearIfUnchanged';
import { useAction } from '#/core/state/useAction';

/** A form in which doctors can ask for an agent for their own department. Typed text stays when the form is closed. */
export function FeedbackSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const [dept, setDept] = useState('');
  const [questions, setQuestions] = useState('');
  const [contact, setContact] = useState('');
  const [sent, setSent] = useState(false);
  const { run, busy, error, clearError } = useAction(
    async () => {
      // Removes the thanks for an earlier request, so that they don't stand there while the next
      // one is being sent or after it has failed.
      setSent(false);
      if (!dept.trim()) throw new Error('请先写下你的科室');
      // The optional part gets its own line, and is left out entirely if the field holds only
      // spaces.
      const usualQuestions = questions.trim() ? `\n最常查的问题：${questions.trim()}` : '';
      await sendFeedback(`【想要的科室智能体】${dept.trim()}${usualQuestions}`, contact.trim());
      setSent(true);
      // Both calls get the text that was sent, so that they can tell it from text typed during the
      // request. The contact is kept for a further request.
      setDept(clearIfUnchanged(dept));
      setQuestions(clearIfUnchanged(questions));
    },
    { fallback: '提交失败，请稍后再试' },
  );

  // Every way of closing goes through here, so the sheet doesn't open again with the outcome of an
  // earlier request.
  function close() {
    setSent(false);
    clearError();
    onClose();
  }

  return (
    <Sheet
      visible={visible}
      title="我想要我科室的智能体"
      onClose={close}
      outcome={
        error || sent ? (
          <Txt kind="detail" color={error ? 'danger' : 'primary'}>
            {error || '已收到，谢谢！上线时会第一时间在这里出现。'}
          </Txt>
        ) : null
      }
      actions={
        <>
          <Button grow kind="ghost" label="取消" onPress={close} />
          <Button grow label="提交" loading={busy} onPress={() => run()} />
        </>
      }
    >
      <Field label="科室 / 亚专业" placeholder="如：心内科 · 介入、病理科、儿科" value={dept} onChangeText={setDept} />
      <Field
        multiline
        label="最常查的问题（选填）"
        placeholder="如：抗栓方案调整、危急值处理"
        value={questions}
        onChangeText={setQuestions}
      />
      <Field
        label="联系方式（选填）"
        placeholder="微信 / 邮箱，方便内测邀请"
        value={contact}
        onChangeText={setContact}
      />
    </Sheet>
  );
}
