/*
 * Finds the films folder beside this module, whatever the working directory is.
 */
import { fileURLToPath } from 'node:url'

export const filmFolder = fileURLToPath(new URL('./files', import.meta.url))
