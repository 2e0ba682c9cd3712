/** Done when this window may open the user's library. On the phone there is only one window. */
export async function libraryAccess(): Promise<void> {}

/** What each new connection to a database is told first. */
export const CONNECTION_SETTINGS: string = ''
