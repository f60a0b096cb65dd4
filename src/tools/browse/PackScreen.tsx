/*
 * Shows one shift pack as a list of tools, pathways and scenes, marking the entries already opened
 * during the present shift. The route's id picks the pack, and the store's recent entries, cut
 * down to this shift, decide the marks. Other packs are offered below and take this screen's place
 * when pressed.
 */
import { router } from 'expo-router';
import { Empty, Notice, Page, PageTitle, Row, Rows, Screen, Section, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { leave } from '#/core/navigation/leave';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useStore } from '#/core/store/StoreProvider';
import type { RefEntry } from '#/core/store/storeState';
import type { Glyph } from '#/core/theme/glyph';
import { isThisShift } from '#/core/time/thisShift';
import { useNow } from '#/core/time/useNow';
import { getShiftPack, listShiftPacks, refTitle } from './catalogueIndex';

/**
 * Each kind that a pack item can have needs an entry here, since the row reads label and icon from
 * it without a fallback.
 */
const KINDS: Readonly<Record<'tool' | 'pathway' | 'scene', { label: string; icon: Glyph }>> = {
  tool: { label: '工具', icon: 'calculator-outline' },
  pathway: { label: '路径', icon: 'git-branch-outline' },
  scene: { label: '场景', icon: 'albums-outline' },
};

/**
 * The kind is part of the id so that a tool and a scene with the same key stay apart, as in
 * "tool:map" and "scene:map".
 */
const refId = ({ kind, key }: Pick<RefEntry, 'kind' | 'key'>) => `${kind}:${key}`;

/** What one duty situation needs, as a checklist for the present shift. */
export function PackScreen() {
  const { id = '' } = useRouteParams<'id'>();
  const { recents } = useStore().state;
  const now = useNow();
  const pack = getShiftPack(id, 'zh');
  if (!pack) {
    return (
      <Screen title="班次包">
        <Empty title="没有找到这个班次包" action="返回" onAction={leave} />
      </Screen>
    );
  }

  // An entry opened in an earlier shift fails the time test, so its mark goes when the shift
  // changes.
  const opened = new Set(recents.filter(({ at }) => isThisShift(at, now)).map(refId));
  const others = listShiftPacks('zh').filter(other => other.id !== pack.id);
  return (
    <Screen title="班次包">
      <Page>
        <PageTitle title={pack.title} sub={pack.blurb} left={<Txt size={38}>{pack.icon}</Txt>} />
        <Rows>
          {pack.items.map(item => {
            // Done means opened, not calculated: a look at the tool is enough.
            const done = opened.has(refId(item));
            const { label, icon } = KINDS[item.kind];
            return (
              <Row
                key={refId(item)}
                icon={done ? 'checkmark-circle' : icon}
                title={item.label || refTitle(item.kind, item.key)}
                sub={done ? `${label} · 本班已打开` : label}
                onPress={() => goRef(item.kind, item.key)}
              />
            );
          })}
        </Rows>
        <Notice>按值班场景打包常用工具与路径；计算在本机完成，不上传。</Notice>
        <Section title="其他班次包">
          <Rows>
            {others.map(({ id, icon, title, blurb }) => (
              <Row
                key={id}
                emoji={icon}
                title={title}
                sub={blurb}
                onPress={() => router.replace({ pathname: '/pack/[id]', params: { id } })}
              />
            ))}
          </Rows>
        </Section>
      </Page>
    </Screen>
  );
}
