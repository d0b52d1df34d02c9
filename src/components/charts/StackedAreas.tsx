import { area, curveMonotoneX, line } from 'd3-shape';
import { useId } from 'react';
import { Circle, Defs, G, Line, LinearGradient, Path, Stop, Svg } from 'react-native-svg';
import { colors } from '#/components/style/theme';
import type { Plot } from './ScrollingChart';

export interface Layer {
  color: string;
  /** One for each month. */
  values: number[];
}

interface Props {
  /** The largest first: each is drawn over those before it. */
  layers: Layer[];
  selected: number;
  plot: Plot;
}

const POINT = 5;

/** How amounts change over the months. */
export function StackedAreas({ layers, selected, plot: { width, height, x, y } }: Props) {
  // Browsers know one gradient by each name in the whole page.
  const id = useId();
  const outline = line<number>((_, index) => x(index), y).curve(curveMonotoneX);
  const ground = area<number>((_, index) => x(index), y(0), y).curve(curveMonotoneX);

  return (
    // Points on the ground line need room below it.
    <Svg aria-hidden width={width} height={height + POINT} style={{ flexShrink: 0 }}>
      <Line
        x1={x(selected)}
        x2={x(selected)}
        y1={0}
        y2={height}
        stroke={colors.DIM_GRAY}
        strokeDasharray="3 3"
      />
      {layers.map(({ color, values }, place) => (
        <G key={color}>
          <Defs>
            <LinearGradient id={`${id}${place}`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor={color} stopOpacity={0.35} />
              <Stop offset="1" stopColor={color} stopOpacity={0.03} />
            </LinearGradient>
          </Defs>
          <Path d={ground(values) ?? ''} fill={`url(#${id}${place})`} />
          <Path d={outline(values) ?? ''} fill="none" stroke={color} strokeWidth={2} />
          {values.map((value, index) => (
            <Circle
              key={x(index)}
              cx={x(index)}
              cy={y(value)}
              r={index === selected ? POINT : 3}
              fill={color}
              stroke={colors.WHITE}
              strokeWidth={index === selected ? 2 : 1}
            />
          ))}
        </G>
      ))}
    </Svg>
  );
}
