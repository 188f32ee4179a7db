/*
 * Does decimal arithmetic on numbers or numeric text through Big; all operations share one wrapper
 * that turns a thrown error into NaN.
 */
import Big from 'big.js';

type Operand = number | string;

/** Binary floats give 0.1 × 3 = 0.30000000000000004; here it is 0.3. What is no number gives NaN. */
function exactly(operation: (a: Big, b: Big) => Big) {
  return (a: Operand, b: Operand): number => {
    try {
      return operation(new Big(a), new Big(b)).toNumber();
    } catch {
      return Number.NaN;
    }
  };
}

export const floatCalculator = {
  add: exactly((a, b) => a.plus(b)),
  minus: exactly((a, b) => a.minus(b)),
  accMul: exactly((a, b) => a.times(b)),
  accDiv: exactly((a, b) => a.div(b)),
  // 0.3 counts as a multiple of 0.1, although 0.3 % 0.1 is not 0 in floats. A divisor of 0 throws,
  // becomes NaN and so gives false.
  isMultipleOf: (a: Operand, b: Operand): boolean => exactly((x, y) => x.mod(y))(a, b) === 0,
};
