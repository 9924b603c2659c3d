using System.Collections;

namespace Mirelglow;

/// <summary>
/// A place's beacon burns once its recipe is made. When that happens before the player's eyes, the view goes there first.
/// </summary>
public sealed class Beacon : Component
{
    const string Switch = "beacon";

    public EQuestType forQuest;

    /// <summary>The middle of the view while it catches light: below it, so that no speaker hides it.</summary>
    public required SceneObject viewpoint;

    /// <summary>Shown when it catches light.</summary>
    public required SceneObject flare;
    public AudioClip? sound;
    public float secondsToLook = 0.7f;

    static bool IsMapInView => IngamePopupGeneral.GetLastVisiblePopup() is null or DialoguePopup;

    protected override void OnSceneStart()
    {
        if (The.questManager.IsResultedQuest(forQuest)) PlaceView.InScene!.Set(Switch, true);
        else QuestManager.OnQuestResults += LightAfter;
    }

    protected override void OnDestroyed() => QuestManager.OnQuestResults -= LightAfter;

    void LightAfter(EQuestType quest)
    {
        if (quest == forQuest) StartRoutine(LightRoutine());
    }

    IEnumerator LightRoutine()
    {
        // The recipe's clip or animation opens only after the quest has ended.
        yield return null;
        yield return Wait.Until(static () => IsMapInView);
        CampaignMapEngine.instance?.ScrollToObject(viewpoint);
        yield return Wait.For(secondsToLook);
        PlaceView.InScene!.Set(Switch, true);
        flare.Active = true;
        SoundUtils.PlaySound(sound);
    }
}
