/*
 * Ties the form for corrected readings to what is sent, summed up and demanded as a document. The
 * form's blocks are the whole value; check works on them directly, while texts, summary and slots
 * go through comparisonsOf, which sets each block against the meter's last reading. A block whose
 * meter isn't found therefore yields neither a text nor a group.
 */
import { REQUIRED } from '#/core/identityRules';
import { parseReading } from '#/core/readings';
import type { Topic } from '../topic';
import { type Block, comparisonsOf, emptyBlock, needAct } from './blocks';
import { loadReadings } from './loadReadings';
import { NewReadingsForm } from './NewReadingsForm';

interface NewReadings {
  blocks: Block[];
}

/** Readings that were taken into account too high. Each meter makes an appeal of its own. */
export const newReadings: Topic<NewReadings> = {
  initial: { blocks: [emptyBlock] },
  open: loadReadings,
  Form: NewReadingsForm,

  // Keys such as "blocks.1.reading" lead to the field of one block. The meter is compared with the
  // empty string and not just tested, as an id may be a number. One higher reading in any block is
  // enough for the error "higher".
  check: ({ blocks }, context) => ({
    ...Object.fromEntries(
      blocks.flatMap(({ service, meterId, reading }, index) => [
        [`blocks.${index}.service`, !service && REQUIRED],
        [`blocks.${index}.meterId`, meterId === '' && REQUIRED],
        [`blocks.${index}.reading`, !parseReading(reading) && REQUIRED],
      ]),
    ),
    higher:
      comparisonsOf(blocks, context).some(({ isHigher }) => isHigher) &&
      'Необходимо ввести хотя бы одно удовлетворяющее требованиям показание',
  }),

  // The empty first entry makes a text begin with a line break. An age of 0 months is written as
  // 0, since just a missing one becomes a dash.
  texts: ({ blocks }, context) =>
    comparisonsOf(blocks, context).map(({ meter, last, former, age, reading }) =>
      [
        '',
        `Регион: ${context.client.branch_code ?? ''}`,
        `Номер счетчика: ${meter.number}`,
        `Источник предыдущих показаний: ${last?.source[0] || '-'}`,
        `Дата передачи предыдущих показаний: ${last?.date || '-'}`,
        `Тарифная зона: ${last?.zoning ?? '-'}`,
        `Новое значение: ${reading}`,
        `Предыдущее значение: ${former}`,
        `Глубина перерасчета: ${age ?? '-'}`,
      ].join('\n'),
    ),

  summary: ({ blocks }, context) =>
    comparisonsOf(blocks, context).map(({ meter, former, reading }, index) => ({
      header: index === 0 ? 'Данные для перерасчета' : undefined,
      rows: [
        { title: 'Номер счетчика', value: meter.number },
        { title: 'Тарифная зона', value: 'T_1' },
        { title: 'Старое показание', value: former },
        { title: 'Новое показание', value: reading },
      ],
    })),

  // One document serves all blocks together, and a higher reading in any of them suppresses it.
  slots: ({ blocks }, context) =>
    needAct(comparisonsOf(blocks, context))
      ? [
          {
            name: 'Документ, подтверждающий фактические показания прибора учёта',
            required: true,
            subtitle:
              'Документом, подтверждающим фактические показания прибора учёта может быть Акт визуального осмотра прибора учёта либо фотография прибора учёта, содержащая данные о номере счётчика и текущих фактических показаниях',
          },
        ]
      : [],
  extraSlot: 'none',
};
