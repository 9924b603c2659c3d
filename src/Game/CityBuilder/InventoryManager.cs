namespace Mirelglow;

/// <summary>Keeps what the player has collected.</summary>
public sealed class InventoryManager;
