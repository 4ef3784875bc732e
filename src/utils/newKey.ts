/** Names something to the server, which knows it again when it comes once more. */
export const newKey = () => `${Date.now()}${Math.random().toString().slice(2, 8)}`
