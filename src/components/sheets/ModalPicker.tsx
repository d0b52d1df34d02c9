import { type ReactElement, useState } from 'react';
import { PickerTitle } from '#/components/form/PickerTitle';
import { AccountPlaceholder } from '#/components/page/Placeholder';
import type { IconName } from '#/components/pictures/glyphs';
import { PageRow } from '#/components/rows/PageRow';
import type { Id } from '#/core/api/endpoint';
import { sameId } from '#/core/api/endpoint';
import { type Option, OptionList } from './OptionList';
import { Sheet } from './Sheet';

interface Props {
  /** Stands over the field, in it while nothing is chosen, and over the list. */
  title: string;
  items: Option[];
  selectedItemId?: Id | null;
  onChange: (id: Id) => void;
  /** The glyph of the row where the items have none of their own. */
  iconName?: IconName;
  isLastElement?: boolean;
  /** Gives each item a pen: what that shows in place of the list, until it's done. */
  edit?: (id: Id, onDone: () => void) => ReactElement;
}

/** The chosen item as a row; a press opens the list of all. */
export function ModalPicker({
  title,
  items,
  selectedItemId,
  onChange,
  iconName,
  isLastElement,
  edit,
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const [editedId, setEditedId] = useState<Id>();
  const edited = editedId !== undefined && edit?.(editedId, () => setEditedId(undefined));
  const selected = items.find(({ id }) => sameId(id, selectedItemId));

  return (
    <>
      <PickerTitle text={title} />
      <PageRow
        iconName={iconName}
        {...selected}
        title={selected?.title || title}
        rightIconName="chevron-right"
        isLastElement={isLastElement}
        aria-expanded={isOpen}
        onPress={() => {
          setEditedId(undefined);
          setOpen(true);
        }}
      />
      <Sheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={title}
        header={edited ? false : undefined}
        scrolls={false}
      >
        {edited || (
          <OptionList
            options={items}
            selected={[selectedItemId]}
            onPress={({ id }) => {
              setOpen(false);
              onChange(id);
            }}
            onEdit={edit && setEditedId}
          />
        )}
      </Sheet>
    </>
  );
}

/** Keeps the place of a picker whose items are still being loaded. */
export const PickerPlaceholder = ({ title }: Pick<Props, 'title'>) => (
  <>
    <PickerTitle text={title} />
    <AccountPlaceholder />
  </>
);
