export { MusicScreen as default } from '#/music/MusicScreen';
