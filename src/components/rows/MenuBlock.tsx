import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PageRow, type PageRowProps } from './PageRow';

interface Props {
  title?: string;
  /** In their order; `false` stands for one that this customer doesn't need. */
  rows: (false | PageRowProps)[];
  separated?: boolean;
}

/** A block of a menu; without rows there is none. */
export function MenuBlock({ title, rows, separated }: Props) {
  const shown = rows.filter((row) => row !== false);
  if (shown.length === 0) return null;
  return (
    <PageContentBlock separated={separated}>
      {title && <PageContentTitle title={title} />}
      {shown.map((row) => (
        <PageRow key={row.title} isLastElement={row === shown.at(-1)} {...row} />
      ))}
    </PageContentBlock>
  );
}
