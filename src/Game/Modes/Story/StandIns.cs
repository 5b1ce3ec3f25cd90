namespace Korvanta.Modes.Story;

// Doors to what is still being built. A class goes when the real one is there.
