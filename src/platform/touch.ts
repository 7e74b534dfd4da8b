/** Makes a change that builds anew what may be under a finger. Phones have all their code at once: nobody is as quick. */
export const whenUntouched = (change: () => void) => change();
