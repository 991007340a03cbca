import Svg, { Path } from 'react-native-svg'

const MIDDLE = 12
const RADIUS = 8.6

/** Part of the ring, by its angles in degrees: 0 is at the right, 90 at the bottom. */
function arc(from: number, to: number): string {
  const point = (angle: number) => {
    const radians = (angle * Math.PI) / 180
    return `${MIDDLE + RADIUS * Math.cos(radians)} ${MIDDLE + RADIUS * Math.sin(radians)}`
  }
  return `M${point(from)} A${RADIUS} ${RADIUS} 0 0 1 ${point(to)}`
}

const RING = [
  { color: '#EA4335', path: arc(205, 315) },
  { color: '#FBBC05', path: arc(153, 207) },
  { color: '#34A853', path: arc(50, 155) },
  { color: '#4285F4', path: arc(0, 52) },
]

export function GoogleLogo({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      {RING.map(({ color, path }) => (
        <Path key={color} d={path} stroke={color} strokeWidth={4.6} fill="none" />
      ))}
      <Path d="M12 9.8 H22.8 V14.2 H12 Z" fill="#4285F4" />
    </Svg>
  )
}
