/*
 * Opens the tool whose key is in the route. Until there is a tool to draw, it shows the web page
 * for an unknown key, an error with a retry, or a loading indicator. An open tool is recorded as
 * recent and drawn as the syndrome matcher, an interactive tool or a form; only the form receives
 * the link's values and `pid`.
 */
import { useEffect } from 'react';
import { SyndromeMatcher } from '#/clinical/syndrome/SyndromeMatcher';
import { ErrorState, FavoriteStar, IconButton, Loading, Screen, WebFallback } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { siteUrl } from '#/core/site/addresses';
import { sitePath } from '#/core/site/sitePaths';
import { useStore } from '#/core/store/StoreProvider';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { share } from '#/platform/share';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { FormTool, type FormToolProps } from './FormTool';
import { InteractiveTool } from './InteractiveTool';
import { useClinicalTool } from './useClinicalTool';

export function ToolScreen() {
  const { key = '', v, pid, title } = useRouteParams<'key' | 'v' | 'pid' | 'title'>();
  const { tool, failed, retry } = useClinicalTool(key);
  // The React key builds a new OpenTool for another tool, so that no state is carried over from
  // the previous one.
  if (tool) return <OpenTool key={key} tool={tool} linkValues={v} pid={pid} />;

  // `null` means that the key is unknown, `undefined` that no registry is loaded yet. The strict
  // comparison keeps these two apart.
  return (
    <Screen title={toolMeta(key)?.short ?? '工具'}>
      {tool === null ? (
        <WebFallback path={sitePath('tool', encodeUrlPart(key))} title={title || '临床工具'} />
      ) : failed ? (
        <ErrorState message="计算器加载失败，请检查网络后重试" onRetry={retry} />
      ) : (
        <Loading />
      )}
    </Screen>
  );
}

function OpenTool({ tool, linkValues, pid }: FormToolProps) {
  const { pushRecent } = useStore();
  const { key, name, short, interactive } = tool;

  // `void` discards the return value, because React would take a returned function for the
  // effect's cleanup.
  useEffect(() => void pushRecent({ kind: 'tool', key, title: name }), [pushRecent, key, name]);

  const shareLink = () => share.text(`${name}\n${siteUrl(sitePath('tool', key))}`).catch(() => {});
  return (
    <Screen
      title={short || name}
      right={
        <>
          <FavoriteStar item={{ kind: 'tool', key, title: name }} />
          <IconButton name="share-outline" label="分享" onPress={shareLink} />
        </>
      }
    >
      {key === 'syndrome_matcher' ? (
        <SyndromeMatcher />
      ) : interactive ? (
        <InteractiveTool tool={tool} path={interactive} />
      ) : (
        <FormTool tool={tool} linkValues={linkValues} pid={pid} />
      )}
    </Screen>
  );
}
