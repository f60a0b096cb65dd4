export { MusicScreen as default } from '#/music/screen/MusicScreen';
