/** Whether a player offers to resume, in milliseconds. Otherwise it starts from the beginning. */
export const canResume = (progress = 0, duration = 0) =>
  progress > 5000 && progress <= duration - 1000;
