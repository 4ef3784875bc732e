import { ref } from 'vue'

/** Where the server last sent somebody to a doctor: beside our own, the one site that may use camera and microphone. */
export const hospitalSite = ref('')
