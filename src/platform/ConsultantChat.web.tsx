/** The contact centre's kit is made for phones only. */
export const hasConsultantChat = false;
export const ConsultantChat = () => null;
