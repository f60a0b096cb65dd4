/*
 * Sends an article link with an optional note to an agent's knowledge base and shows the outcome.
 * The submit action checks the note for personal data, sends the link while progress texts flow
 * into state, and stores the reply that the result card is drawn from. If the note had to be
 * masked, the action stops before sending, and the button must be pressed again. The list of
 * earlier submissions has its own source, useMine, and doesn't depend on the reply.
 */
import { useState } from 'react';
import { submitLink } from '#/agents/ask/copies/knowledgeSubmissions';
import { TabIntro } from '#/agents/screens/TabIntro';
import type { SubmitReply } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import {
  Actions,
  Button,
  Card,
  Column,
  Field,
  FieldLabel,
  Line,
  Notice,
  Page,
  Tappable,
  TextLink,
  Txt,
} from '#/core/controls';
import { clearIfUnchanged } from '#/core/state/clearIfUnchanged';
import { useAction } from '#/core/state/useAction';
import { joinWithDots } from '#/core/text/joinTexts';
import { scrubForConfirmation } from '#/core/text/scrubForConfirmation';
import { useTheme } from '#/core/theme/theme';
import { clipboard } from '#/platform/clipboard';
import { editItem, openItem } from '#/square/article/openItem';
import { useMine } from '#/square/hub/useMine';

/**
 * Caps the list at its first 20 entries, in the order in which useMine returns them.
 */
const MAX_SHOWN_SUBMISSIONS = 20;

/** A form that adds an article to the agent's knowledge base by its link. */
export function SubmitTab({ agent }: { agent: AgentDef }) {
  const [link, setLink] = useState('');
  const [note, setNote] = useState('');
  const [notice, setNotice] = useState('');
  const [progress, setProgress] = useState('');
  const [reply, setReply] = useState<SubmitReply>();
  // If a step throws, the lines after it don't run. The link and the note are cleared last, so a
  // failed submission leaves both in the form for another try.
  const { run, busy, error } = useAction(
    async () => {
      // Removes the card of the previous submission, which would otherwise stand beside the
      // progress or error of this one.
      setReply(undefined);
      // If the note has personal data, they are masked first. The doctor checks the text and submits again.
      const scrubbed = scrubForConfirmation('提交入库', scrub => scrub(note));
      // Set on every run, so a warning from an earlier run disappears once the note needs no
      // masking.
      setNotice(scrubbed?.notice ?? '');
      // Ends the run without an error and before anything is sent. The next press checks the
      // masked text again.
      if (scrubbed) return setNote(scrubbed.masked);
      // Replaces the last progress text of an earlier run until submitLink reports its own.
      setProgress('正在抓取正文并生成摘要…');
      // Only the sent copies are trimmed. The fields keep the text as it was typed.
      const submitted = await submitLink(agent, link.trim(), note.trim(), setProgress);
      setReply(submitted);
      // The reply is already set, so the card can say that the article exists. The link and the
      // note stay in the form.
      if (submitted.duplicate) return;
      // Here link and note are the values from the start of the run, which may have taken minutes.
      // A plain empty string would also wipe whatever was typed into the fields in the meantime.
      setLink(clearIfUnchanged(link));
      setNote(clearIfUnchanged(note));
    },
    { fallback: '入库失败' },
  );

  // A clipboard that can't be read counts as empty, and an empty one changes nothing, so a link
  // that was already typed survives.
  async function paste() {
    const text = (await clipboard.read().catch(() => '')).trim();
    if (text) setLink(text);
  }

  return (
    <Page>
      <TabIntro
        title="把一篇好内容喂给智能体"
        text={`粘贴微信公众号文章、指南解读、期刊或 PubMed 链接。系统会抓取正文、保存图片并生成摘要，归类到${agent.copy.subNoun}后入Nornwick智能体库，入库后所有医生立即可以查询、引用。审核通过前以「未审核」标注。投稿的图片不逐张做识别。入库后你可以继续编辑自己提交的条目。`}
      />
      <Column gap={6}>
        <Line style={{ justifyContent: 'space-between' }}>
          <FieldLabel label="文章链接" />
          <TextLink label="从剪贴板粘贴" onPress={paste} />
        </Line>
        <Field
          aria-label="文章链接"
          placeholder="https://mp.weixin.qq.com/s/……"
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
          value={link}
          onChangeText={setLink}
        />
      </Column>
      <Field label="推荐理由（选填）" placeholder={agent.copy.notePlaceholder} value={note} onChangeText={setNote} />
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
      {error ? <Notice tone="danger">{error}</Notice> : null}
      <Button icon="cloud-upload-outline" label="提交入库" loading={busy} onPress={() => run()} />
      {busy ? <Txt kind="caption" center>{`${progress}（抓取和摘要通常要半分钟到两分钟，请停留在本页）`}</Txt> : null}
      {reply ? <SubmitResult agent={agent} reply={reply} /> : null}
      <OwnSubmissions agent={agent} />
      <Card>
        <Txt kind="strong">关于公众号内容</Txt>
        <Txt kind="caption">
          • 微信没有开放第三方抓取公众号的接口，智能体通过医生投稿链接，以及管理员配置的公众号 RSS 订阅源获取内容。
        </Txt>
        <Txt kind="caption">
          • 入库会保存图片和摘要，并保留原文链接。投稿的图片只保存、不逐张做视觉识别。阅读全文请跳转原文，尊重作者版权。
        </Txt>
      </Card>
    </Page>
  );
}

/**
 * A count of 0 or a missing field passes through && as a falsy value instead of a text, so 2
 * failed images give "2 张下载失败" and 0 give no such part.
 */
const imagesLine = ({ images, failedImages }: SubmitReply) =>
  joinWithDots(failedImages && `${failedImages} 张下载失败`, images && '图片已保存，不逐张识别');

/**
 * A duplicate can be opened but not edited from here. Without an id there is no item to open, so
 * both buttons are left out.
 */
function SubmitResult({ agent, reply }: { agent: AgentDef; reply: SubmitReply }) {
  const { primaryPale } = useTheme();
  const { id, title, summary, duplicate, aiGenerated } = reply;
  // An empty summary or image line is filtered out, so that it doesn't leave a blank row.
  const details = duplicate ? [] : [summary, imagesLine(reply)].filter(Boolean);
  return (
    <Card style={{ backgroundColor: primaryPale }}>
      <Txt kind="strong" color="primaryInk">
        {duplicate ? '这篇已经在知识库里了' : `已入库${aiGenerated ? '（摘要由 AI 生成，未审核）' : ''}`}
      </Txt>
      {title ? <Txt weight="600">{title}</Txt> : null}
      {details.map(text => (
        <Txt key={text} kind="detail">
          {text}
        </Txt>
      ))}
      {id ? (
        <Actions>
          {duplicate ? null : <Button small icon="create-outline" label="编辑" onPress={() => editItem(agent, id)} />}
          <Button
            small
            kind="ghost"
            label="查看条目"
            onPress={() => openItem({ id, title: title || '知识库条目' }, agent.id)}
          />
        </Actions>
      ) : null}
    </Card>
  );
}

/**
 * Without submissions the whole card is left out, heading included. An item of any kind other than
 * "qa" is labelled as an article.
 */
function OwnSubmissions({ agent }: { agent: AgentDef }) {
  const { items } = useMine(agent.id);
  if (items.length === 0) return null;
  return (
    <Card gap={10}>
      <Column gap={2}>
        <Txt kind="strong">我的投稿</Txt>
        <Txt kind="caption">本机提交过的条目。提交者本人可以编辑，管理员可以编辑任何条目。</Txt>
      </Column>
      {items.slice(0, MAX_SHOWN_SUBMISSIONS).map(({ id, title, kind }) => (
        <Line key={id} gap={16}>
          <Tappable onPress={() => openItem({ id, title }, agent.id)} style={{ flex: 1 }}>
            <Txt lines={2}>{title}</Txt>
            <Txt kind="caption">{`${kind === 'qa' ? '问答' : '文章'} · #${id}`}</Txt>
          </Tappable>
          <TextLink icon="create-outline" label="编辑" onPress={() => editItem(agent, id)} />
        </Line>
      ))}
    </Card>
  );
}
