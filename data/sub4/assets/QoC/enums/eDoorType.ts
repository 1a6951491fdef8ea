/** The kinds of gate on the drop mode's planks. */
export const eDoorType = { mulDoor: 1, addDoor: 2, subDoor: 3, lockDoor: 4, portalDoor: 5 } as const;
