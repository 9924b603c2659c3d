namespace Mirelglow;

/// <summary>Ties the texts to the rest of the game: the language setup follows them, and newer tables are fetched.</summary>
[HookOrder(-400)]
public sealed class CustomLocalization : Component
{
    /// <summary>Makes sure that the one such component exists. Before any text is shown.</summary>
    public static void Check()
    {
        if (Stage.First<CustomLocalization>() != null) return;
        Log.Info("Creating new Custom Localization game object!");
        new SceneObject("_Loc").Add<CustomLocalization>();
    }
}
