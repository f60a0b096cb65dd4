export { KnowledgeDetail as default } from '#/square/article/KnowledgeDetail';
