/** Works that the editors show above all others. */
export const highlights = [8, 2, 41, 20, 35]
