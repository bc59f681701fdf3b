/** What of a holding is tied up. Unstaked money stays locked for a week. */
export interface Stakes {
  staked: string
  since: number // of the staked money, milliseconds
  unlocking: Array<{ amount: string; until: number }>
}

export const unlockTime = 7 * 24 * 60 * 60 * 1000
/** Percent a year. */
export const stakingReturn = 8.5

export const emptyStakes = (): Stakes => ({ staked: '0', since: 0, unlocking: [] })

export const lockedOf = ({ staked, unlocking }: Stakes, now: number): bigint =>
  unlocking.reduce((sum, { amount, until }) => (until > now ? sum + BigInt(amount) : sum), BigInt(staked))

/** What a staked amount has earned so far. */
export const rewardOf = (amount: bigint, { since }: Stakes, now: number): bigint =>
  (amount * BigInt(Math.round(stakingReturn * 100)) * BigInt(Math.max(0, now - since))) / (10_000n * BigInt(365 * 24 * 60 * 60 * 1000))
