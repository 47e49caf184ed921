/** At each touch: a wheel that still turns takes the value that it runs to. Otherwise "确定" would keep the one before. */
export function stopWheels({ target, currentTarget }: Event) {
  for (const wheel of (currentTarget as Element).querySelectorAll('.van-picker-column'))
    if (!wheel.contains(target as Element)) wheel.firstElementChild!.dispatchEvent(new Event('transitionend'))
}
