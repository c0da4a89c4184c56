import {
  alignmentOptions,
  defaultSettings,
  handleAlignmentSettings,
} from '../../app/screens/prescription-output/document/arrangement';
import { prescriptionDocument } from '../../app/screens/prescription-output/document/frame';
import { replacementsFor } from '../../app/screens/prescription-output/document/language';
import { domManipulation, pageToShow } from '../../app/screens/prescription-output/document/layout';
import {
  drugs,
  fullRecord,
  plainOptions,
} from '../../app/screens/prescription-output/document/preview.fixture';
import { median, report } from './measure';

/**
 * From the preview record to the laid-out document that the view loads. It has no pictures: their
 * fixed cost would hide how the time grows with the drugs.
 */
const RUNS = 25;
const DOCUMENTS = 40;

function timeFor(drugCount: number): number {
  const alignment_options = alignmentOptions(defaultSettings(true));
  const record = { ...fullRecord, alignment_options, drug_info: drugs(drugCount) };
  const start = performance.now();
  for (let made = 0; made < DOCUMENTS; made++) {
    const mainContent = domManipulation(
      prescriptionDocument(record, {}, plainOptions),
      handleAlignmentSettings(record, true),
      replacementsFor('hi'),
    );
    pageToShow({ mainContent });
  }
  return performance.now() - start;
}

const run = () => timeFor(60) / timeFor(6);

for (let warmUp = 0; warmUp < 5; warmUp++) run();
report(
  'A prescription of 60 drugs laid out, against one of 6',
  median(Array.from({ length: RUNS }, run)),
  10,
);
