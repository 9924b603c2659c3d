using System.Collections;

namespace Mirelglow;

/// <summary>The Creature spatters the meadow once it is fed: in plain view, after the warning has been spoken.</summary>
public sealed class Sneeze : Component
{
    const string Tickle = "tickle", Splashes = "sneeze";
    /// <summary>The pause is longer than any between two popups of the story. The breath is that of the sound.</summary>
    const float PauseSeconds = 0.3f, BreathSeconds = 1.2f, FlightSeconds = 0.4f;

    public EQuestType forQuest;
    public required SceneObject spray;
    public AudioClip? sound;

    static PlaceView Place => PlaceView.InScene!;

    protected override void OnSceneStart()
    {
        if (The.questManager.IsResultedQuest(forQuest)) Place.Set(Splashes, true);
        else QuestManager.OnQuestResults += SneezeAfter;
    }

    protected override void OnDestroyed() => QuestManager.OnQuestResults -= SneezeAfter;

    void SneezeAfter(EQuestType quest)
    {
        if (quest == forQuest) StartRoutine(SneezeRoutine());
    }

    IEnumerator SneezeRoutine()
    {
        for (float calm = 0; calm < PauseSeconds; calm = IngamePopupGeneral.PopupsShown() ? 0 : calm + (float)Clock.RealDelta)
            yield return null;
        CampaignMapEngine.instance?.ScrollToObject(Owner);
        Place.Set(Tickle, true);
        SoundUtils.PlaySound(sound);
        yield return Wait.For(BreathSeconds);
        spray.Active = true;
        yield return Wait.For(FlightSeconds);
        Place.Set(Splashes, true);
        Place.Set(Tickle, false);
    }
}
