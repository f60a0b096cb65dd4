export { CaseLibrary as default } from '#/workbench/cases/CaseLibrary';
