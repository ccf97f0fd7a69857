/** The fees of the payment processor: a percentage, and cents. All churches have the same. */
export const rates = {
  card: { percent_fee: 2.9, flat_fee: 30 },
  ach: { percent_fee: 0.8, flat_fee: 25 },
};
