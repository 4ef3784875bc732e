const GAME = '霁禾草药园'

/** What a user sends to a friend, whose app finds it in his clipboard. */
export const farmInviteText = (task: string, userId: number) => `「${GAME}」${task}#${userId}#`

/** The id of the user who invites by this text, if one does. */
export const inviterIn = (text: string) => (text.includes(GAME) ? /#(\d+)#/.exec(text)?.[1] : undefined)
