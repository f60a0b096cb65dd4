export { MyPosts as default } from '#/square/posts/MyPosts';
