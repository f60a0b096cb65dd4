import type { Href } from 'expo-router';
import { wellFormedParams } from '#/core/text/wellFormed';

/** The route that shows a page of the site inside the app. */
export const viewerRoute = (path: string, title: string) =>
  ({ pathname: '/web', params: wellFormedParams({ path, title }) }) satisfies Href;
