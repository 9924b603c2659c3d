namespace Mirelglow;

/// <summary>Things that buildings make.</summary>
public enum GoodsKind { None = 0, Planks = 1, Papers = 2, Nails = 3, Spiders = 4, Supports = 5, Metal = 6 }
