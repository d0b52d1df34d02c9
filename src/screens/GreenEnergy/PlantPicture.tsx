import { Animated, StyleSheet, View } from 'react-native';
import { Circle, Defs, Ellipse, G, LinearGradient, Path, Stop, Svg } from 'react-native-svg';
import { useSway } from '#/components/style/useSway';

/** What the crown of a tree is made of, from the back to the front, in radii of the crown. */
const CROWN = [
  { x: -0.62, y: -0.1, r: 0.62, color: '#2F8F3E' },
  { x: 0.62, y: -0.14, r: 0.6, color: '#2F8F3E' },
  { x: 0, y: -0.75, r: 0.66, color: '#3AA34A' },
  { x: -0.3, y: -0.3, r: 0.72, color: '#4CB65A' },
  { x: 0.36, y: -0.34, r: 0.66, color: '#57C065' },
  { x: -0.34, y: -0.68, r: 0.3, color: '#7AD683' },
  { x: 0.2, y: -0.95, r: 0.22, color: '#7AD683' },
];

/** The soil, in the picture's own measure. */
const GROUND = 292;
const MIDDLE = 180;
/** The stage from which the sprout has a crown. */
const TREE = 5;

const Leaf = ({ y, size, side }: { y: number; size: number; side: 1 | -1 }) => (
  <Path
    d="M0 0C4-14 18-20 34-18 32-4 18 6 0 0z"
    fill={side > 0 ? '#57C065' : '#3AA34A'}
    transform={`translate(${MIDDLE} ${y}) scale(${side * size} ${size})`}
  />
);

/** A seedling with a pair of leaves for each stage; later a trunk that carries a growing crown. */
function Plant({ stage }: { stage: number }) {
  const age = stage / 12;
  const height = 26 + 98 * age;
  const top = GROUND - height;
  const width = 3 + 12 * age * age;
  const radius = 22 + 34 * age;
  const pairs = stage < TREE ? Array.from({ length: stage }, (_, index) => index) : [];
  return (
    <>
      <Path
        d={`M${MIDDLE - width} ${GROUND + 4}Q${MIDDLE - width / 2} ${GROUND - height / 3} ${MIDDLE - width / 3} ${top}h${(width * 2) / 3}Q${MIDDLE + width / 2} ${GROUND - height / 3} ${MIDDLE + width} ${GROUND + 4}z`}
        fill={stage < TREE ? '#4C9A3F' : '#8A5A30'}
      />
      {pairs.map((pair) => {
        const y = top + (pair * height) / (stage + 0.6);
        const size = 0.7 + pair * 0.12;
        return (
          <G key={pair}>
            <Leaf y={y} size={size} side={-1} />
            <Leaf y={y + 3} size={size} side={1} />
          </G>
        );
      })}
      {stage >= TREE &&
        CROWN.map(({ x, y, r, color }) => (
          <Circle
            key={`${x} ${y}`}
            cx={MIDDLE + x * radius}
            cy={top + y * radius}
            r={r * radius}
            fill={color}
          />
        ))}
    </>
  );
}

/** The virtual plant of a customer, from the first leaves (1) to a grown tree (12). */
export function PlantPicture({ stage }: { stage: number }) {
  const wind = useSway(2600);
  const drift = useSway(14_000);
  const rotate = wind.interpolate({ inputRange: [-1, 1], outputRange: ['-1.2deg', '1.2deg'] });
  const translateX = Animated.multiply(drift, 18);

  return (
    <View
      role="img"
      aria-label={`Растение, стадия роста ${stage} из 12`}
      style={StyleSheet.absoluteFill}
    >
      <Layer>
        <Defs>
          <LinearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor="#BFE6F7" />
            <Stop offset="0.8" stopColor="#F2FAEC" />
          </LinearGradient>
        </Defs>
        <Path d="M-400-100H760V400H-400z" fill="url(#sky)" />
        <Circle cx={286} cy={110} r={44} fill="#FFE08A" opacity={0.4} />
        <Circle cx={286} cy={110} r={28} fill="#FFD45C" />
      </Layer>
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}>
        <Layer>
          <Path d={cloud(62, 130)} fill="#FFFFFF" opacity={0.9} />
          <Path d={cloud(300, 168)} fill="#FFFFFF" opacity={0.7} />
          <Path d={cloud(-120, 150)} fill="#FFFFFF" opacity={0.7} />
          <Path d={cloud(460, 120)} fill="#FFFFFF" opacity={0.8} />
        </Layer>
      </Animated.View>
      <Layer>
        <Path d="M-400 262Q-160 210 70 256T420 246 760 250V400H-400z" fill="#B7E2A0" />
        <Path d="M-400 292Q-100 268 180 288T760 282V400H-400z" fill="#8ED07A" />
        <Ellipse cx={MIDDLE} cy={GROUND + 4} rx={46} ry={9} fill="#7A5230" />
      </Layer>
      <Animated.View style={[StyleSheet.absoluteFill, styles.rooted, { transform: [{ rotate }] }]}>
        <Layer>
          <Plant stage={stage} />
        </Layer>
      </Animated.View>
    </View>
  );
}

const cloud = (x: number, y: number) =>
  `M${x} ${y}h58a13 13 0 0 0 0-26 20 20 0 0 0-38-7 17 17 0 0 0-26 11 11 11 0 0 0 6 22z`;

/** All parts of the picture lie on the same paper, whatever its width. */
const Layer = ({ children }: { children: React.ReactNode }) => (
  <Svg
    width="100%"
    height="100%"
    viewBox="0 0 360 340"
    preserveAspectRatio="xMidYMax meet"
    style={[StyleSheet.absoluteFill, styles.layer]}
    aria-hidden
  >
    {children}
  </Svg>
);

const styles = StyleSheet.create({
  // What stands beyond the middle part is seen on wide screens.
  layer: { overflow: 'visible' },
  rooted: { transformOrigin: '50% 86%' },
});
