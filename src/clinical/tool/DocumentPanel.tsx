import { useState } from 'react';
import { Card, Icon, Line, Loading, Section, Txt } from '#/core/controls';
import { Markdown } from '#/core/markdown/Markdown';
import { useLoad } from '#/core/state/useLoad';
import { loadDoc } from './referenceTexts';

/** Shows the tool's formula, use and references. They are loaded when the panel is first opened. */
export function DocumentPanel({ toolKey }: { toolKey: string }) {
  const [open, setOpen] = useState(false);
  const [outdatedText, setOutdatedText] = useState<string>();
  const { data, error } = useLoad(open ? toolKey : null, () => loadDoc('tool', toolKey, setOutdatedText));
  const text = data ?? outdatedText;
  const toggle = () => setOpen(!open);

  return (
    <Section title="公式与依据" action={open ? '收起' : '展开'} onAction={toggle}>
      {open ? (
        <Card>
          {text !== undefined ? (
            <Markdown source={text || '这个工具还没有说明文档。'} />
          ) : error ? (
            <Txt kind="detail">{error}</Txt>
          ) : (
            <Loading />
          )}
        </Card>
      ) : (
        <Card onPress={toggle}>
          <Line gap={10}>
            <Icon name="book-outline" color="primary" />
            <Txt kind="detail" grow>
              公式、适用场景、结果判读与参考文献
            </Txt>
            <Icon name="chevron-down" size={17} color="faint" />
          </Line>
        </Card>
      )}
    </Section>
  );
}
