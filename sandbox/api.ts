import { createApiTable } from '../contract/api/apiTable'

/** The endpoints as the server sees them: each address is a path from its root. */
export const api = createApiTable('/')
