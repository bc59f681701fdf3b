/** Its word lists are large. Without them nothing is estimated. */
export async function loadStrengthEstimate() {
  try {
    return (await import('./estimateStrength')).estimateStrength
  } catch (error) {
    console.log(error)
  }
}
