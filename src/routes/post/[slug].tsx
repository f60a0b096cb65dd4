export { PostDetail as default } from '#/square/posts/thread/PostDetail';
