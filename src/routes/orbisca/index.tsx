export { OrbiscaAlias as default } from '#/square/feed/OrbiscaAlias';
