namespace Mirelglow;

/// <summary>The gate at the end of a map. It opens when the map's levels are won, unless the story says otherwise.</summary>
public class CampaignButton : LoadSceneButton
{
    public const int Closed = 0, Open = 1, OpenWhenCompleted = 2;

    /// <summary>The open gate and the closed one.</summary>
    public SceneObject? enabledFace, disabledFace;

    /// <summary>A closed gate is not seen at all.</summary>
    public bool hideDisabled;

    /// <summary>It tells the screen of all places which one to show first.</summary>
    public bool endOfGroup;

    /// <summary>It asks that screen for its last page.</summary>
    public bool endScreen;
    public int state = OpenWhenCompleted;

    public static CampaignButton? instance => Current<CampaignButton>.Value;

    protected override void OnCreated() => Current<CampaignButton>.Value = this;
    protected override void OnSceneStart() => Switch();

    public void SetState(int state)
    {
        this.state = state;
        Switch();
    }

    public void Switch()
    {
        bool isOpen = state == Open || state != Closed && ProgressLogic.IsCampaignCompleted(The.scenesLogic.GetLevelsCampaign());
        enabledFace?.Active = isOpen;
        disabledFace?.Active = !isOpen && !hideDisabled;
        if (Get<SceneCollider>() is { } collider) collider.Enabled = isOpen;
    }

    protected override void OnPointerPress() => CampaignMapEngine.instance?.BeginPress();

    protected override void OnPointerRelease(bool over)
    {
        // A dragged map takes the gate along, so the pointer is still over it.
        if (!over || CampaignMapEngine.instance is { IsTap: false } || !GuiBase.IsUIInputAllowedForElement(GetType().Name)) return;
        if (endScreen) CampaignScreen.endOn = true;
        if (endOfGroup) CampaignScreen.activeCampaign = CampaignToShow(The.scenesLogic.GetLevelsCampaign());
        Load();
    }

    // The next one as long as it is new to the player.
    static Campaign CampaignToShow(Campaign shown) =>
        ProgressLogic.IsCampaignCompleted(shown) && ProgressLogic.GetMaxUnlockedLevelAndCampaign() is { } furthest
        && ProgressLogic.FindLevelProgress(furthest.campaign, 1) is not { TimesCompleted: > 0 } ? shown + 1 : shown;
}

public sealed class MapScreen : CampaignButton;
