/** Parts of the price for whoever brought the buyer, for who brought that one, and for who brought him in turn. */
export const rates = [0.06, 0.02, 0.01]
