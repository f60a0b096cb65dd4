export { SpecialtyScreen as default } from '#/core/agents/specialty/SpecialtyScreen';
