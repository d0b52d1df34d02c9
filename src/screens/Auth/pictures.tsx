/*
 * Draws the house and the office that illustrate the two types of customer, as vector scenes in
 * theme colours. Scene supplies the shared viewBox, the pale backdrop and the ground line, and
 * each picture adds its shapes in those coordinates, with Sprout and Windows for the repeated
 * parts. Shapes drawn later cover earlier ones, so their order matters.
 */
import type { ReactNode } from 'react';
import { Circle, G, Path, Rect, Svg } from 'react-native-svg';
import { colors } from '#/components/style/theme';

const { CARROT_ORANGE: ORANGE, GRAYISH_BLUE: BLUE, ELECTRICITY_COLOR: LIT, WHITE } = colors;
/**
 * For unlit windows on the white tower and the round one in the gable.
 */
const DARK = '#E1E6EA';

/** The leaf of the company's mark. */
const LEAF = 'M0 0A22 22 0 0 1 22-22A22 22 0 0 1 0 0Z';

/**
 * In viewBox units. For Sprout it is the point where the leaves meet, for Windows the top left
 * corner of the first window.
 */
interface Place {
  x: number;
  y: number;
}

/**
 * The stem reaches 20 units below the origin before scaling. To stand on the ground at 186, y must
 * be 186 minus 20 times the scale: 166 for 1, 172 for 0.7. The turned leaf mirrors the first one
 * to the left.
 */
const Sprout = ({ x, y, scale }: Place & { scale: number }) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>
    <Rect x={-1.5} y={-6} width={3} height={26} rx={1.5} fill={BLUE} />
    <Path d={LEAF} fill={ORANGE} />
    <Path d={LEAF} fill={ORANGE} opacity={0.4} transform="rotate(-90)" />
  </G>
);

/** Rows of windows; a letter stands for one with the light on. */
const Windows = ({ x, y, rows, dark }: Place & { rows: string[]; dark: string }) =>
  rows.flatMap((row, line) =>
    [...row].map((window, column) => (
      <Rect
        key={`${line} ${column}`}
        x={x + column * 19}
        y={y + line * 23}
        width={13}
        height={13}
        rx={3}
        fill={window === '.' ? dark : LIT}
      />
    )),
  );

/** Fills the space that it is given. */
const Scene = ({ children }: { children: ReactNode }) => (
  <Svg width="100%" height="100%" viewBox="30 4 260 190" aria-hidden>
    <Path d="M100 188A100 100 0 1 1 220 188Z" fill={ORANGE} opacity={0.1} />
    <Circle cx={160} cy={108} r={76} fill={ORANGE} opacity={0.1} />
    {children}
    <Rect x={36} y={186} width={248} height={4} rx={2} fill={BLUE} />
  </Svg>
);

/**
 * The chimney comes first so that the wall and the roof hide its foot. The ground line is added by
 * Scene after these shapes.
 */
export const HomePicture = () => (
  <Scene>
    <Rect x={196} y={52} width={16} height={44} rx={3} fill={BLUE} />
    <Path d="M104 188V102L160 56L216 102V188Z" fill={WHITE} />
    <Path
      d="M92 104L160 48L228 104"
      fill="none"
      stroke={ORANGE}
      strokeWidth={14}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Circle cx={160} cy={90} r={8} fill={DARK} />
    <Rect x={118} y={118} width={40} height={40} rx={4} fill={LIT} />
    <Path d="M138 118V158M118 138H158" stroke={WHITE} strokeWidth={4} />
    <Path d="M172 188V130A12 12 0 0 1 196 130V188Z" fill={BLUE} />
    <Circle cx={190} cy={158} r={2.5} fill={WHITE} />
    <Sprout x={252} y={166} scale={1} />
    <Sprout x={70} y={172} scale={0.7} />
  </Scene>
);

/**
 * Three columns of windows span 51 units, which leaves 10.5 on either side of the tower's 72. The
 * lower block overlaps the tower's edge and needs a darker unlit colour against its blue wall.
 */
export const OfficePicture = () => (
  <Scene>
    <Rect x={116} y={40} width={72} height={148} fill={WHITE} />
    <Rect x={109} y={32} width={86} height={13} rx={6.5} fill={ORANGE} />
    <Windows x={126.5} y={58} rows={['..x', 'x.x', '.x.', 'x..']} dark={DARK} />
    <Path d="M140 188V164A4 4 0 0 1 144 160H160A4 4 0 0 1 164 164V188Z" fill={BLUE} />
    <Path d="M152 160V188" stroke={WHITE} strokeWidth={2} />
    <Rect x={186} y={102} width={50} height={86} fill={BLUE} />
    <Rect x={181} y={95} width={60} height={11} rx={5.5} fill={ORANGE} />
    <Windows x={195} y={117} rows={['.x', 'x.', '.x']} dark={colors.SLATE_GRAY} />
    <Sprout x={264} y={170} scale={0.8} />
    <Sprout x={78} y={166} scale={1} />
  </Scene>
);
