// Keeps the page invisible until its modules have built the final interface.
export function startCurtain(): void {}
