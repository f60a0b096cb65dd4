export { adminApi } from './adminApi';
export { api } from './api';
export type * from './records';
export { ApiError, exchange, OFFLINE_TEXT, request } from './request';
export { API_BASE, APP_VERSION, mediaUrl, SITE, SITE_HOST, siteUrl } from './settings';
export { type UploadAsset, uploadImage } from './uploadImage';
