/** What the phone calls the app in its own questions and settings. */
export const appName = () =>
  document.querySelector<HTMLMetaElement>('meta[name=application-name]')?.content || document.title
