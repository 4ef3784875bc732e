/** How a user is named to those who don't know him. */
export const maskedName = (nickname: string) => `${nickname[0]}*${nickname.length > 2 ? nickname.at(-1) : ''}`
