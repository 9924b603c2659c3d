namespace Mirelglow;

/// <summary>A present that lies on the map until the player finds it.</summary>
public sealed class BonusMapItem : Component
{
    const int SecondsToVanish = 5;

    /// <summary>Of the table of hidden bonuses; also the trigger of its animation.</summary>
    public string bonusId = "";
    /// <summary>It is there once so many levels are won.</summary>
    public int levelsCompleted;
    public bool destroyOnReceived = true;
    public Animator? anim;
    public ParticleEffect? particles;
    /// <summary>The template of what draws the eye to it.</summary>
    public SceneObject? highlight;

    [NotStored] public SceneObject? highlightPrefab;
    /// <summary>It takes no more taps.</summary>
    [NotStored] public bool terminated;

    bool HasId()
    {
        if (bonusId == "") Log.Error("Empty bonus id for bonus map item");
        return bonusId != "";
    }

    protected override void OnSceneStart()
    {
        if (!HasId() || terminated) return;
        if (The.progress?.GetBonusStatus(bonusId) == BonusStatus.Received
            || ProgressLogic.GetTotalCompletedLevelsCount(The.progress) < levelsCompleted)
            TerminateBonusButton(0);
        else if (highlight != null) highlightPrefab = AddChild(Owner, highlight);
    }

    protected override void OnPointerPress()
    {
        if (terminated || Storytelling.IsRunning || !HasId()) return;
        Get<SceneCollider>()?.Enabled = false;
        if (anim != null)
        {
            anim.Enabled = true;
            anim.SetTrigger(bonusId);
            highlightPrefab?.Active = false;
        }
        The.bonusSetup.HiddenBonusOnClick(bonusId);
        var found = ProgressLogic.SetBonusReceived(bonusId);
        SmallItemPopup.ShowPopup("bonus_icon", Localization.Get("TutorialBonusDescr"),
            found == null ? null : () => RewardFlight.Start(found));
        TerminateBonusButton(SecondsToVanish);
    }

    /// <param name="destroyTimeout">Seconds.</param>
    public void TerminateBonusButton(int destroyTimeout)
    {
        terminated = true;
        if (destroyOnReceived) Destroy(Owner, destroyTimeout);
    }

    /// <summary>For its animation to call.</summary>
    public void StopParticles()
    {
        if (!terminated) particles?.Stop();
    }
}
