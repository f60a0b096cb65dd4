/*
 * Builds the HTML page that plays and uploads music, and the scripts that pass commands to it. The
 * page defines `SITE` before the bridge script, which reads it. Later commands reach the page
 * through the function that the bridge puts on `window`.
 */
import { scriptJson } from '#/core/text/scriptJson';
import { LIGHT } from '#/core/theme/palette';
import musicBridge from '#/generated/musicBridge';
import type { MusicCommand } from './protocol';

export const PICK_BUTTON_HEIGHT = 44;

const ACCEPTED_FILES = 'audio/*,video/mp4,.mp3,.m4a,.mp4,.aac,.ogg,.wav,.flac,.webm';

/** The web page that plays and uploads music. Load it under the site's address, so that its requests are signed in. */
export function musicBridgeDocument(site: string): string {
  return `<!doctype html><html lang="zh-CN"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1">
<style>html,body{margin:0;background:transparent}
button{display:block;width:100%;height:${PICK_BUTTON_HEIGHT}px;border:0;font:700 15px sans-serif;color:${LIGHT.onPrimary};background:${LIGHT.primary}}
button:active{opacity:.8}[hidden]{display:none}</style></head>
<body><button type="button">选择音频</button><input type="file" accept="${ACCEPTED_FILES}" hidden><audio playsinline></audio>
<script>var SITE = ${scriptJson(site)};${musicBridge}</script></body></html>`;
}

/**
 * The check lets a command that comes before the bridge has run do nothing instead of throwing an
 * error.
 */
export const commandScript = (command: MusicCommand) => `window.__qvMusic && window.__qvMusic(${scriptJson(command)});`;
