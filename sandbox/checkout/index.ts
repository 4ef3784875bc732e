/*
 * Joins the preview route and the submitting routes into one domain.
 */
import type { Domain } from '../domain'
import { preview } from './preview'
import { submitting } from './submit'

export const checkout: Domain = { routes: [preview, ...submitting] }
