namespace Mirelglow;

/// <summary>Keeps the texts of the running game in the player's language.</summary>
public sealed class CustomLocalization : Component
{
    /// <summary>Makes the one object when there is none.</summary>
    public static void Check()
    {
        if (Stage.First<CustomLocalization>() != null) return;
        Log.Info("Creating new Custom Localization game object!");
        new SceneObject("_Loc").Add<CustomLocalization>();
    }
}
