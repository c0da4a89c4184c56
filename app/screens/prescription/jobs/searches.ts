import { UserData } from '@/core/session/userData';
import type { WorkerHandler } from '@/core/store/workers';
import { generalSearch, getSearchString, stringSearchDrungRx } from '@/services/prescription';
import type { ReplyOf } from '@/services/request';
import {
  ADD_TO_SEARCH_LIST,
  RESET_SEARCH_LIST,
  SET_INSTRUCTION_SEARCH_LIST,
  SET_PAGIANTION_LOADING,
  SET_SEARCH_LIST,
} from '../slice';
import type { DrugSearchItem } from '../types';

const noAnswer = () => null;

/** Terms and drugs are found into the same list, for the one field that is being typed in. */
let newestSearch = '';

/**
 * All pages of a search are put, in the order in which they arrive. Answers to what was typed before
 * are dropped: they would stand under the new text, perhaps even in another field.
 */
export const searchTerms: WorkerHandler = async ({ payload }, run) => {
  const search = `${payload.path} ${payload.searchString}`;
  newestSearch = search;
  run.dispatch({ type: SET_PAGIANTION_LOADING, payload: true });
  const reply = await generalSearch({ ...payload, doctor_id: UserData.user_id }).catch(noAnswer);
  if (search !== newestSearch) return;
  if (!reply) return run.dispatch({ type: RESET_SEARCH_LIST });

  const data = Array.isArray(reply.data) ? reply.data : [];
  const count = reply.total_count >= 0 ? Number(reply.total_count) : 0;
  run.dispatch(
    Number(payload.page_no) === 1
      ? { type: SET_SEARCH_LIST, payload: { data, totalCount: count } }
      : { type: ADD_TO_SEARCH_LIST, payload: { searchData: data, searchTotalCount: count } },
  );
};

type FoundDrug = Partial<Record<'drug_name' | 'packaging' | 'salt_composition', string | null>>;
type OwnDrug = FoundDrug & { drug_master_id?: string | null; doctor_drug_id?: string };

/** The doctor's own drugs, then those of the catalogue. */
export function foundDrugs(reply: Partial<ReplyOf<typeof stringSearchDrungRx>>): DrugSearchItem[] {
  const item = (id: unknown, drug: FoundDrug | undefined, isAddedByDoctor: boolean) => ({
    doctor_drug_id: String(id ?? ''),
    drug_name: String(drug?.drug_name ?? ''),
    packaging: String(drug?.packaging ?? ''),
    salt_composition: String(drug?.salt_composition ?? ''),
    isAddedByDoctor,
  });
  const own: OwnDrug[] = reply.drugs_added_by_doctor ?? [];
  const ofCatalogue: { _id: string; _source?: FoundDrug }[] = reply.drugs_from_database ?? [];
  return [
    ...own.map((drug) =>
      item(drug.drug_master_id || drug.doctor_drug_id, drug, !drug.drug_master_id),
    ),
    ...ofCatalogue.map((drug) => item(drug._id, drug._source, false)),
  ];
}

export const searchDrugs: WorkerHandler = async ({ payload }, run) => {
  const search = `drugs ${payload.search_text}`;
  newestSearch = search;
  run.dispatch({ type: SET_SEARCH_LIST, payload: { paginationLoading: true } });
  const reply = await run.wait(stringSearchDrungRx(payload).catch(noAnswer));
  if (search !== newestSearch) return;
  if (!reply) return run.dispatch({ type: RESET_SEARCH_LIST });
  const data = foundDrugs(reply);
  run.dispatch({ type: SET_SEARCH_LIST, payload: { data, totalCount: data.length } });
};

export const searchInstructions: WorkerHandler = async ({ payload }, run) => {
  const put = (found: unknown[], isLoading: boolean) =>
    run.dispatch({
      type: SET_INSTRUCTION_SEARCH_LIST,
      payload: {
        instructionSearchListdata: found,
        instructionSearchtotalCount: found.length,
        instructionSearchtotalpaginationLoading: isLoading,
      },
    });
  put([], true);
  const search = getSearchString({ ...payload, doctor_id: UserData.user_id });
  const reply = await run.wait(search.catch(noAnswer));
  put(Array.isArray(reply?.data) ? reply.data : [], false);
};
