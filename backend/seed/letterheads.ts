/*
 * Stores letterheads for two doctors and for each member of the shared clinic, along with the
 * pictures they print. Every picture is registered as a file record first, and the letterhead then
 * refers to it by key. The practices must be complete, since the clinic's member list decides who
 * gets a clinic letterhead.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { clinicEntry, hospitalEntry, letterheadOf, plainPaper } from '../prescription/letterheads';
import { atPlace, type LetterheadPicture } from '../records';
import type { Practices } from './practices';
import type { World } from './world';

function picture({ records }: World, name: string, file_size_in_mb: string): LetterheadPicture {
  const key = `letterheads/${name}`;
  // The image is read when its content is asked for, not while seeding, so a missing asset shows
  // up only then.
  const content = () => readFileSync(join(__dirname, '../assets', key));
  records.files.add({ id: key, type: 'image/png', content });
  return { key, name, file_type: 'png', file_size_in_mb, uploaded_at: '2024-04-01 10:00:00' };
}

/**
 * Dr. Iyer has a header of her own and two addresses in her footer; her clinic has its own header and
 * footer. Dr. Banerjee prints on paper from the printer's. All others have the default letterhead.
 */
export function addLetterheads(world: World, { ananya, sandeep, sanjeevani }: Practices): void {
  const { records } = world;
  const { clinic_name, clinic_address } = ananya.practice;
  records.letterheads.add({
    ...letterheadOf(records, ananya),
    header: picture(world, 'iyer-header.png', '0.04'),
    is_uploaded_header_template_to_be_used: true,
    hospitals: [
      hospitalEntry(
        [ananya.id, clinic_name, clinic_address, ananya.phone_no],
        picture(world, 'iyer-logo.png', '0.01'),
      ),
      clinicEntry(sanjeevani),
    ],
  });

  const paper = plainPaper();
  // Later spreads win: the doctor's usual letterhead is the base, and of the plain paper's margins
  // only these four are replaced.
  records.letterheads.add({
    ...letterheadOf(records, sandeep),
    custom_margins_enabled: true,
    custom_margin_dimensions: {
      ...paper.custom_margin_dimensions,
      rxTop: '4.5',
      rxRight: '1.5',
      rxBottom: '2.5',
      rxLeft: '1.5',
    },
  });

  const header = picture(world, 'sanjeevani-header.png', '0.03');
  const footer = picture(world, 'sanjeevani-footer.png', '0.02');
  // Header and footer are registered once, before the loop, and shared; the id joins doctor and
  // clinic, so each member has a separate record.
  for (const { doctor_id } of sanjeevani.members) {
    const id = atPlace(doctor_id, sanjeevani.id);
    records.clinicLetterheads.add({ ...plainPaper(), id, header, footer });
  }
}
