export { AdminDoctors as default } from '#/console/people/AdminDoctors';
