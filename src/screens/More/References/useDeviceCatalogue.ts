import { useEffect, useState } from 'react';
import { KvApi } from '#/core/api/KvApi';
import type { MeterModel } from '#/core/api/records';
import { quietly } from '#/store/request';

const SHORTEST_SEARCH = 4;
const SHOWN_HITS = 4;
const PAUSE = 1000;

/** What the catalogue of devices knows under a typed name, unless it's the one already chosen. */
export function useDeviceCatalogue(name: string, chosen: string) {
  const [found, setFound] = useState<{ models: MeterModel[]; makers: string[] }>();
  const isSearched = name.length >= SHORTEST_SEARCH && name !== chosen;

  useEffect(() => {
    if (!isSearched) return;
    let isWanted = true;
    const search = async () => {
      const { model = [], manufacturer = [] } = (await KvApi.getMeterDevicesByName({ name }))
        .content;
      if (!isWanted) return;
      setFound({
        models: model.slice(0, SHOWN_HITS),
        makers: manufacturer.slice(0, SHOWN_HITS).map((maker) => maker.manufacturer_descr),
      });
    };
    // Without an answer the last hits stay.
    const timer = setTimeout(() => quietly(search()), PAUSE);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [name, isSearched]);

  return isSearched ? found : undefined;
}
