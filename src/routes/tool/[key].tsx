export { ToolScreen as default } from '#/clinical/tool/ToolScreen';
