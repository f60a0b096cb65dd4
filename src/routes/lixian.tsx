export { Offline as default } from '#/square/offline/Offline';
