/*
 * Mounts the desk in root; void withholds the mounted instance from callers.
 */
import { createApp } from 'vue'
import Desk from './Desk.vue'

export const startDesk = (root: Element) => void createApp(Desk).mount(root)
