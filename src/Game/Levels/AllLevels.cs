namespace Mirelglow;

/// <summary>The list of every level.</summary>
public sealed class AllLevels : Component
{
    public static AllLevels? instance => null;

    public static void InitializeLevels() => throw new NotImplementedException();

    /// <summary>The campaigns get their levels again after the configuration has changed.</summary>
    public void OnConfigReset() => throw new NotImplementedException();
}
