export { SpecialtyScreen as default } from '#/agents/specialty/SpecialtyScreen';
