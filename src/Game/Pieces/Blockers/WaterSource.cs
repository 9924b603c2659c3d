namespace Mirelglow;

/// <summary>Creme that holds water back.</summary>
public sealed class WaterSource : CremeCandy;
