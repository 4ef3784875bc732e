const environment: Record<string, string | undefined> = import.meta.env

/** A setting of this deployment. The build's environment overrides each as `VITE_` and its name. */
export const own = (name: string, fallback: string) => environment[`VITE_${name}`] || fallback
