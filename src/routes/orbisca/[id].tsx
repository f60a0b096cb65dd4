export { OrbiscaDetail as default } from '#/square/feed/OrbiscaDetail';
