/*
 * Builds the form fields for a knowledge article as a stack of cards. The cards hold no article
 * text: each reads the shared `form` and reports an edit as a partial form through `onChange`, and
 * the owner merges it. Lists are replaced by new arrays rather than changed in place, which
 * matters because the editor detects unsaved edits by object identity. Which cards and fields
 * appear depends on the form itself, such as its `staff` flag and its optional parts.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { type ContentBlock, isPicture, type PictureBlock } from '#/core/agents/client/records';
import {
  Card,
  Column,
  confirm,
  Field,
  Icon,
  IconButton,
  Line,
  Section,
  Tappable,
  TextLink,
  Txt,
} from '#/core/controls';
import { siteUrl } from '#/core/site/addresses';
import { TintedBox } from './BlockView';
import { type EditForm, keyed } from './editForm';
import { OrderedCards, withValue } from './OrderedCards';

/**
 * `change` holds only the edited fields. The receiver must merge it into the newest form, or it
 * would drop the others.
 */
type PartProps = { form: EditForm; onChange: (change: Partial<EditForm>) => void };

/** For a field that begins as one line and grows with its text. */
const ONE_LINE = { minHeight: 44 };

export function EditFields({ id, ...part }: PartProps & { id: number }) {
  // A missing part and an empty one differ. `sections` as an empty array still shows its card, so
  // that a first section can be added, and an empty `sectionsText` still shows its field. Only a
  // missing value hides them.
  const { sections: answerSections, mayHaveBlocks, sectionsText: textForAgents } = part.form;
  return (
    <>
      <HeadCard id={id} {...part} />
      <KeyPoints {...part} />
      {answerSections ? <AnswerSections {...part} /> : null}
      {mayHaveBlocks ? <BodyBlocks {...part} /> : null}
      {textForAgents === undefined ? null : <TextForAgents {...part} />}
    </>
  );
}

function HeadCard({ id, form, onChange }: PartProps & { id: number }) {
  // Ties a text field to the form property of the same name. The union lists just the properties
  // that hold plain text.
  const fieldProps = (name: 'title' | 'titleEn' | 'summary' | 'keywords' | 'sourceName' | 'url') => ({
    value: form[name],
    // The computed key makes a change of one property: typing in the title field gives `{ title:
    // text }`.
    onChangeText: (text: string) => onChange({ [name]: text }),
  });
  return (
    <Card gap={12}>
      <Column gap={0}>
        <Txt kind="strong">{`编辑条目 #${id}`}</Txt>
        <Txt kind="caption">
          {form.staff ? '管理员 · 可以编辑任何条目' : '你提交的条目 · 保存后网站和 App 同步更新'}
        </Txt>
      </Column>
      <Field label="标题" multiline style={ONE_LINE} {...fieldProps('title')} />
      {form.staff ? <Field label="英文标题" multiline style={ONE_LINE} {...fieldProps('titleEn')} /> : null}
      <Field label="摘要" multiline {...fieldProps('summary')} />
      {form.staff ? (
        <>
          <Field label="关键词，用逗号分开" multiline style={ONE_LINE} {...fieldProps('keywords')} />
          <Field label="来源名" {...fieldProps('sourceName')} />
          <Field label="原文链接" autoCapitalize="none" inputMode="url" {...fieldProps('url')} />
        </>
      ) : null}
    </Card>
  );
}

/**
 * Points are found by their `key`, not by their position. After the second of three is deleted,
 * the third is numbered 2 but keeps its key, so React keeps its text field with the focus and
 * cursor.
 */
function KeyPoints({ form: { keyPoints }, onChange }: PartProps) {
  return (
    <Card gap={12}>
      <Txt kind="strong">要点</Txt>
      {keyPoints.map(({ key, value }, index) => (
        <Line key={key} gap={10}>
          <Txt kind="strong" color="primary">{`${index + 1}.`}</Txt>
          <Field
            grow
            multiline
            aria-label={`要点 ${index + 1}`}
            style={ONE_LINE}
            value={value}
            onChangeText={text => onChange({ keyPoints: withValue(keyPoints, key, text) })}
          />
          <IconButton
            name="trash-outline"
            size={19}
            color="danger"
            label="删除这条要点"
            onPress={() => onChange({ keyPoints: keyPoints.filter(point => point.key !== key) })}
          />
        </Line>
      ))}
      <TextLink icon="add" label="添加要点" onPress={() => onChange({ keyPoints: [...keyPoints, keyed('')] })} />
    </Card>
  );
}

/**
 * `EditFields` shows this card only if `sections` exists; the default satisfies the optional type.
 * Each field passes the whole section with one property replaced, so the heading survives an edit
 * of the body and the reverse.
 */
function AnswerSections({ form: { sections = [] }, onChange }: PartProps) {
  return (
    <Section title="回答正文" sub={`${sections.length} 节 · 每节一张卡片，可改小标题、内容和顺序`}>
      <OrderedCards
        rows={sections}
        blank={{ h: '', body: '' }}
        addLabel="在末尾添加一节"
        labelOf={(_, index) => `第 ${index + 1} 节`}
        onChange={rows => onChange({ sections: rows })}
        renderFields={(section, set) => (
          <>
            <Field
              placeholder="小标题（选填）"
              style={{ fontWeight: '700' }}
              value={section.h}
              onChangeText={h => set({ ...section, h })}
            />
            <Field
              placeholder="这一节的内容"
              multiline
              value={section.body}
              onChangeText={body => set({ ...section, body })}
            />
          </>
        )}
      />
    </Section>
  );
}

/**
 * Text and pictures share one list, because their order is the order of the article, but they are
 * numbered separately. `isPicture` decides the label, the fields and whether a deletion needs a
 * confirmation: a text block goes at once, a picture only after the doctor agrees.
 */
function BodyBlocks({ form: { blocks }, onChange }: PartProps) {
  // Counts the pictures above a position. In the list text, picture, text, the last block has
  // index 2 and one picture before it, so its label number is 2 - 1 + 1 = 2. The picture at index
  // 1 has none before it and gets number 1.
  const picturesBefore = (index: number) => blocks.slice(0, index).filter(({ value }) => isPicture(value)).length;
  // With the full length as the position, the same function counts all pictures.
  const pictureCount = picturesBefore(blocks.length);
  return (
    <Section
      title="原文正文"
      sub={`${blocks.length - pictureCount} 段文字 · ${pictureCount} 张图片 · 按文章顺序逐块修改`}
    >
      <OrderedCards<ContentBlock>
        rows={blocks}
        blank={{ t: 'p', text: '' }}
        addLabel="在末尾添加一段"
        labelOf={(block, index) =>
          isPicture(block) ? `图片 ${picturesBefore(index) + 1}` : `第 ${index - picturesBefore(index) + 1} 段`
        }
        mayDelete={async block =>
          !isPicture(block) || confirm('删除这张图片？', '删除后文章里不再显示这张图，保存后生效。', '删除')
        }
        onChange={rows => onChange({ blocks: rows })}
        renderFields={(block, set) =>
          isPicture(block) ? (
            <PictureFields picture={block} onDescribe={desc => set({ ...block, desc })} />
          ) : (
            <Field
              placeholder="这一段的文字"
              multiline
              value={block.text ?? ''}
              onChangeText={text => set({ ...block, text })}
            />
          )
        }
      />
    </Section>
  );
}

/**
 * Only the description can be edited. The caller puts it back into the whole block, so the address
 * and the recognised text stay unchanged.
 */
function PictureFields({
  picture: { src, desc, ocr },
  onDescribe,
}: {
  picture: PictureBlock;
  onDescribe: (desc: string) => void;
}) {
  // Closed, the recognised text is cut to two lines. The state belongs to the view and is no part
  // of the form, so opening it doesn't count as an edit.
  const [open, setOpen] = useState(false);
  return (
    <>
      <Image source={{ uri: siteUrl(src) }} contentFit="contain" style={{ height: 200 }} />
      <Field
        placeholder="图片说明：这张图显示什么（选填）"
        multiline
        style={ONE_LINE}
        value={desc ?? ''}
        onChangeText={onDescribe}
      />
      {ocr ? (
        <Tappable expanded={open} onPress={() => setOpen(!open)}>
          <TintedBox ground="bgAlt">
            <Txt kind="label">{`图中文字（自动识别，仅供核对）${open ? '' : ' · 点开'}`}</Txt>
            <Txt kind="detail" lines={open ? undefined : 2}>
              {ocr}
            </Txt>
          </TintedBox>
        </Tappable>
      ) : null}
    </>
  );
}

/**
 * Starts closed because the text can be long. The field is removed when the card closes, but its
 * text lives in the form, so nothing typed is lost.
 */
function TextForAgents({ form, onChange }: PartProps) {
  const [open, setOpen] = useState(false);
  // Also names the field for screen readers, as the field has no visible label of its own.
  const title = 'AI 整理的结构化正文';
  return (
    <Card>
      <Tappable expanded={open} onPress={() => setOpen(!open)}>
        <Line>
          <Column grow gap={0}>
            <Txt kind="strong">{title}</Txt>
            <Txt kind="caption">智能体问答引用的是这份；原文正文改了不会自动同步到这里</Txt>
          </Column>
          <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} color="muted" />
        </Line>
      </Tappable>
      {open ? (
        <Field
          aria-label={title}
          multiline
          style={{ minHeight: 220 }}
          value={form.sectionsText}
          onChangeText={sectionsText => onChange({ sectionsText })}
        />
      ) : null}
    </Card>
  );
}
