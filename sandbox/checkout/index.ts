import type { Domain } from '../domains'
import { preview } from './preview'
import { submit } from './submit'

export const checkout: Domain = { routes: [preview, submit] }
