/** An action of the store. Every slice sees every action. */
export interface Action<Payload = any> {
  type: string;
  payload?: Payload;
  params?: any;
}
