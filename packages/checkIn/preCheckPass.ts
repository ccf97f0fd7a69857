/** A person's choice of session, made in the member's app. */
export interface PreCheckSelection {
  'end-user.id': string;
  'session.id': string;
  'session.title': string;
}

/** The content of the QR code with which a member checks people in at a kiosk. */
export interface PreCheckPass {
  'event.id': string;
  /** The member who has made the pass. */
  'by-end-user.id'?: string;
  'household.id'?: string;
  selections: PreCheckSelection[];
}
