using System.Collections;

namespace Mirelglow;

public enum InteractableKind { EnableDisable = 0, EmitParticles = 1, Switch = 2 }

/// <summary>A thing on the map that answers a tap. It may serve a quest, or hold a bonus every few minutes.</summary>
public sealed partial class InteractableObject : MapThing
{
    /// <summary>The popup of the bonus needs a moment to open; the effect waits until it has gone.</summary>
    const double SecondsBeforePopup = 0.2;
    const double SecondsBeforeEffect = 0.05;

    /// <summary>Sent with the event of each tap.</summary>
    public string id = "";
    public InteractableKind interactionKind;

    /// <summary>What a tap shows, toggles, or lets emit.</summary>
    public SceneObject? objectToInteract;

    /// <summary>Shows that it can be tapped.</summary>
    public SceneObject? indicatorParticles;

    /// <summary>Where there is a list, it exists in those campaigns only; elsewhere <see cref="parent"/> is hidden, or itself.</summary>
    public Campaign[]? enableFor;
    public SceneObject? parent;

    /// <summary>Until this is done it has neither indicator nor bonus.</summary>
    public EQuestType enableAfter;

    /// <summary>While the effect shows.</summary>
    public bool disableCollider, disableIndicator;

    /// <summary>Milliseconds that the effect shows; 0 for ever.</summary>
    public int disableAfter;

    /// <summary>It goes with its effect.</summary>
    public bool disableEverything;
    public int particlesToEmit;

    public AudioClip? soundToPlay;
    public float soundVolume = 1;

    /// <summary>The sound runs while a switch is on, or else for <see cref="loopDuration"/> seconds.</summary>
    public bool loop;
    public float loopDuration = 1;

    /// <summary>What a tap gives for a quest. Without it the thing serves quests only if the amount is 0.</summary>
    public CollectibleKind giveResource;
    public int amount = 1;
    public EQuestType[] forQuests = [];

    /// <summary>A tap finishes the quest, and gives nothing.</summary>
    public bool finishQuests;
    public bool showWithoutQuest;

    /// <summary>Milliseconds between two taps.</summary>
    public int interactionDelay = 500;
    public bool canInteract = true;

    SceneCollider? interactionCollider;
    AudioSource? source;
    EQuestType lastQuest;

    protected override float TapPixels => 30;

    bool IsEnabledByQuest => enableAfter == EQuestType.None || The.questManager.IsFinishedQuest(enableAfter);

    public override EQuestType ItemQuest() => ActiveQuest();
    public override void UpdateItem() => ActiveQuest();
    public override CollectibleKind Collectible() => giveResource;
    public bool AvailableForCampaign(Campaign campaign) => enableFor?.Contains(campaign) ?? false;

    protected override void OnCreated()
    {
        interactionCollider = Get<SceneCollider>();
        if (interactionKind != InteractableKind.EmitParticles) objectToInteract?.Active = false;
        base.OnCreated();
    }

    protected override void OnSceneStart()
    {
        if (enableFor != null && !AvailableForCampaign(The.scenesLogic.GetLevelsCampaign()))
        {
            (parent ?? Owner).Active = false;
            return;
        }
        rewardAvailableParticles?.Active = false;
        if (!IsEnabledByQuest)
        {
            indicatorParticles?.Active = false;
            indicatorParticles = null;
        }
        ActiveQuest();
        hasStarted = true;
        WatchReward();
    }

    /// <summary>The last of its quests that runs and still needs it. Without one it hides.</summary>
    public EQuestType ActiveQuest()
    {
        if (forQuests.Length == 0) return EQuestType.None;
        bool isNeeded = giveResource == CollectibleKind.None
            ? amount == 0
            : amount > 0 && CitybuilderInterface.GetCollectibleCount(giveResource) == 0;
        var quest = isNeeded ? forQuests.LastOrDefault(The.questManager.IsActiveQuest) : EQuestType.None;
        Owner.Active = quest != EQuestType.None || showWithoutQuest;
        if (quest != EQuestType.None) lastQuest = quest;
        return quest;
    }

    protected override void Tap()
    {
        if (!canInteract) return;
        StartRoutine(EffectRoutine());
        The.gameEventManager.Fire(new GameEventWorldMapInteraction(id));
        if (ActiveQuest() is not EQuestType.None and var quest)
        {
            Serve(quest);
            return;
        }
        if (IsRewardAvailable()) CollectReward();
        else PopupManager.FirePopupOpenEvent(nameof(CustomContentPopup));
        SoundUtils.PlaySound(SoundFxManager.instance?.pressParticles);
        canInteract = false;
        UIUtils.SetTimeout(() => canInteract = true, interactionDelay);
    }

    void Serve(EQuestType quest)
    {
        // A guided step that waited for this tap may end the quest.
        CitybuilderMapLogic.FireClickEvent(quest);
        if ((quest = ActiveQuest()) == EQuestType.None) return;
        if (finishQuests)
        {
            The.questManager.FinishQuest(quest);
            OnClose(quest);
        }
        else CollectItem();
        SoundUtils.PlaySound(finishQuests ? SoundFxManager.instance?.pressParticles : SoundFxManager.instance?.mapItem);
        ActiveQuest();
    }

    public void CollectItem()
    {
        if (giveResource == CollectibleKind.None) return;
        ShowReward(false);
        if (CitybuilderInterface.GetCollectibleCount(giveResource) == 0) CitybuilderInterface.AddCollectible(giveResource, amount);
        The.gameEventManager.Fire(new GameEventWorldMapBoosterCollected());
        CitybuilderInterface.RefreshResources(giveResource, CitybuilderInterface.GetCollectibleCount(giveResource));
        var lastStep = The.questSetup.GetQuestConfig(lastQuest)?.conditions.OfType<QuestConditionEmpty>().LastOrDefault();
        Collect(lastQuest, toPotions: lastStep != null && Recipe.IsPotion(lastStep.GetRecipe()));
        CitybuilderMapLogic.UpdateItemListeners();
    }

    IEnumerator EffectRoutine()
    {
        if (IsRewardAvailable())
        {
            yield return Wait.For(SecondsBeforePopup);
            yield return Wait.Until(static () => !IngamePopupGeneral.PopupsShown());
        }
        yield return Wait.For(SecondsBeforeEffect);
        switch (interactionKind)
        {
            case InteractableKind.Switch when objectToInteract != null:
                objectToInteract.Active = !objectToInteract.Active;
                if (disableIndicator) indicatorParticles?.Active = !objectToInteract.Active;
                break;
            case InteractableKind.EmitParticles:
                objectToInteract?.Get<ParticleEffect>()?.Emit(particlesToEmit);
                break;
            case InteractableKind.EnableDisable:
                ShowEffect(true);
                if (disableAfter > 0) UIUtils.SetTimeout(() => ShowEffect(false), disableAfter);
                break;
        }
        if (soundToPlay != null) PlaySound();
    }

    void ShowEffect(bool isOn)
    {
        if (IsDestroyed) return;
        if (!isOn && disableEverything) Owner.Active = false;
        objectToInteract?.Active = isOn;
        if (disableCollider) interactionCollider?.Enabled = !isOn;
        if (disableIndicator) indicatorParticles?.Active = !isOn;
    }

    void PlaySound()
    {
        if (!loop) SoundUtils.PlaySound(soundToPlay, soundVolume);
        else if (interactionKind != InteractableKind.Switch)
            StartRoutine(SoundUtils.PlaySoundLoopDuration(soundToPlay, loopDuration, soundVolume));
        else if (objectToInteract is { Active: true })
            SoundUtils.PlaySoundLoop(source ??= Owner.Add<AudioSource>(), soundToPlay, soundVolume);
        else source?.Stop();
    }
}
