namespace Mirelglow;

/// <summary>
/// A level's spot on a map. It hands the things that stand there to its button, and shows that only while the spot is in view.
/// </summary>
public abstract class LevelButtonLoaderEngineAbstract : Component
{
    /// <summary>0 for a level, from 1 for the waypoints that follow it.</summary>
    public int subLevelIndex;

    /// <summary>Which of the map's button templates stands here.</summary>
    public int designIndex;
    public LevelButtonNew? levelButton;

    /// <summary>For the button's fields of the same names, where those are empty.</summary>
    public SceneObject? textureOnCompleted, disableTextureOnCompleted, disableTextureOnFinish, disableGameObjectOnUnlock,
        enableGameObjectOnFinish, textureOnActive;

    public abstract string GenerateDesiredButtonName();
    public abstract void SetLevelToInternalLevelButton();

    /// <summary>0 when there is no such level.</summary>
    public abstract int GetTotalLevelIndex();

    protected override void OnSceneStart() => UpdateLevelButton(sortZ: false);
    protected override void OnSeen() => ShowButton(true);
    protected override void OnUnseen() => ShowButton(false);

    void ShowButton(bool isShown)
    {
        if (levelButton != null) levelButton.Owner.Active = isShown && levelButton.campaign != Campaign.None;
    }

    /// <param name="sortZ">Spots lower on a flat map come nearer to the camera.</param>
    public void UpdateLevelButton(bool sortZ)
    {
        if (CampaignMapEngine.instance is not { } map) Log.Warning("CampaignMap not found yet!");
        else if (sortZ && map.mapVolume == MapVolume._2D)
            Owner.LocalPosition = Owner.LocalPosition with { Z = Owner.LocalPosition.Y / 100 };
        UpdatePrefabName();
        if (levelButton.Alive() is not { } button) return;
        button.textureOnCompleted ??= textureOnCompleted;
        button.disableTextureOnCompleted ??= disableTextureOnCompleted;
        button.textureOnActive ??= textureOnActive;
        button.disableTextureOnFinish ??= disableTextureOnFinish;
        button.enableGameObjectOnFinish ??= enableGameObjectOnFinish;
        button.disableGameObjectOnUnlock ??= disableGameObjectOnUnlock;
        SetLevelToInternalLevelButton();
    }

    public void UpdatePrefabName() => Owner.Name = GenerateDesiredButtonName();

    protected string NameOf(string level) => "LevelButtonLoaderEngine" + level + (subLevelIndex > 0 ? $"_{subLevelIndex}" : "");
}
