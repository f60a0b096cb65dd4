export { CaseScreen as default } from '#/workbench/cases/CaseScreen';
