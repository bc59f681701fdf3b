export interface FeeLevels {
  low: number
  standard: number
  high: number
}

/** What a payment costs. Rates are whole numbers of the unit that the custom fee has. */
export type FeeRule =
  | { kind: 'perByte'; rates: FeeLevels } // native units for each byte
  | { kind: 'gas'; rates: FeeLevels; gasLimit: number; tokenGasLimit: number } // gasPrice in 10^9 native units
  | { kind: 'flat'; rates: FeeLevels } // native units
