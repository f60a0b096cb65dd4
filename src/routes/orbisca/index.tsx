export { OrbiscaAlias as default } from '#/square/OrbiscaAlias';
