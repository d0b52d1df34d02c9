import { ActivityIndicator } from 'react-native';
import { FileIcon } from '#/components/pictures/FileIcon';
import { Icon } from '#/components/pictures/Icon';
import { PageRow, type PageRowProps } from '#/components/rows/PageRow';
import { colors } from '#/components/style/theme';

/** A file that a press downloads and opens; without `onPress` it isn't ready yet. */
export const PdfRow = (row: PageRowProps) => (
  <PageRow
    left={<FileIcon type="application/pdf" />}
    right={
      row.isBusy ? (
        <ActivityIndicator color={colors.CARROT_ORANGE} />
      ) : (
        row.onPress && <Icon name="download" size={24} color={colors.CARROT_ORANGE} />
      )
    }
    {...row}
  />
);
