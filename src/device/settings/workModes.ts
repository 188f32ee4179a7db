/** Values of the register `workMode` that pages ask for. */
export const WORK_MODE = { general: 257, timeOfUse: 1024 };
