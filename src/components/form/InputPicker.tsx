import { useState } from 'react';
import { Button } from '#/components/buttons/Button';
import { type Option, OptionList } from '#/components/sheets/OptionList';
import { Sheet, SheetFooter } from '#/components/sheets/Sheet';
import { sameId } from '#/core/api/endpoint';
import type { InputFieldProps } from './InputField';
import { PickerField } from './PickerField';

/** A text, or a record whose other members the picker hands on untouched. */
type Choice = string | Pick<Option, 'id' | 'title'>;

interface One<Item> {
  multiple?: false;
  value: Item | null | undefined;
  onChange: (item: Item) => void;
}

interface Several<Item> {
  multiple: true;
  value: Item[];
  onChange: (items: Item[]) => void;
}

interface List<Item> extends InputFieldProps {
  data: readonly Item[];
  /** Stands in the field while nothing is chosen, and heads the list. */
  placeholder: string;
  disabled?: boolean;
  /** Marks a chosen value green: it agrees with what is known about the customer. */
  backlightField?: boolean;
  isLoading?: boolean;
  /** Why there is no list to choose from. */
  dataError?: string | false;
  onRetry?: () => void;
  empty?: string;
}

const toOption = (item: Choice) => (typeof item === 'string' ? { id: item, title: item } : item);

export function InputPicker<Item extends Choice>(props: List<Item> & (One<Item> | Several<Item>)) {
  const { title, required, info, description, error, containerStyle, fieldRef } = props;
  const { data, placeholder, disabled, backlightField } = props;
  const [isOpen, setOpen] = useState(false);

  const chosen = props.multiple ? props.value : props.value ? [props.value] : [];
  const chosenIds = chosen.map((item) => toOption(item).id);
  const text = chosen
    .map((item) => toOption(item).title)
    .filter(Boolean)
    .join(', ');

  const choose = (item: Item) => {
    const { id } = toOption(item);
    if (!props.multiple) {
      setOpen(false);
      // A new choice may take other entries away, the same one must not.
      if (!sameId(id, chosenIds[0])) props.onChange(item);
      return;
    }
    const others = props.value.filter((other) => !sameId(toOption(other).id, id));
    props.onChange(others.length < props.value.length ? others : [...props.value, item]);
  };

  return (
    <PickerField
      {...{ title, required, info, description, error, containerStyle, fieldRef }}
      {...{ text, placeholder, disabled, backlightField, isOpen }}
      onPress={() => setOpen(true)}
    >
      <Sheet visible={isOpen} onClose={() => setOpen(false)} title={placeholder} scrolls={false}>
        <OptionList
          options={data.map(toOption)}
          selected={chosenIds}
          multiple={props.multiple}
          onPress={(_, index) => choose(data[index] as Item)}
          isLoading={props.isLoading}
          error={props.dataError}
          onRetry={props.onRetry}
          empty={props.empty}
        />
        {props.multiple && data.length > 0 && (
          <SheetFooter>
            <Button title="Готово" onPress={() => setOpen(false)} />
          </SheetFooter>
        )}
      </Sheet>
    </PickerField>
  );
}
