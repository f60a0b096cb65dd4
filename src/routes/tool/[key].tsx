export { ToolScreen as default } from '#/tools/screen/ToolScreen';
