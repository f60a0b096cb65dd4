import type { Href } from 'expo-router';

/** The route that shows a page of the site inside the app. */
export const viewerRoute = (path: string, title: string) =>
  ({ pathname: '/web', params: { path, title } }) satisfies Href;
