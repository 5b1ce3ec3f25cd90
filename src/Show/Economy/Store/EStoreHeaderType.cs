namespace Korvanta.Economy.Store;

/// <summary>The ribbon of a store card.</summary>
public enum EStoreHeaderType { Hot, Sale, Event, Rare, Legendary, None }
