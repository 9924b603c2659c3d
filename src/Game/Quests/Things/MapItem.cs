using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A thing that a quest asks for. It shows by the state of quests; a tap finishes its own, and the story reacts.</summary>
public sealed class MapItem : MapThing
{
    /// <summary>Less is no way left: a curve may never quite reach its end.</summary>
    const float ArrivedDegrees = 0.1f, ArrivedUnits = 0.01f;

    /// <summary>Where there are any, the first that holds shows it, in place of <see cref="showIf"/>.</summary>
    public List<ShowConditions> showConditions = [];
    public EQuestType forQuest;
    public QuestConditionState showIf = QuestConditionState.Active;
    public bool finishQuest = true;

    /// <summary>It flies to the dock before the story reacts.</summary>
    public bool showPopup = true;

    /// <summary>Both are shown and hidden with it.</summary>
    public SceneObject? icon, particles;

    /// <summary>In place of the usual one.</summary>
    public AudioClip? sound;
    public bool noSound;

    /// <summary>How far its flight has come, by seconds times the speed.</summary>
    public AnimationCurve curve = AnimationCurve.Linear(0, 0, 1, 1);

    /// <summary>On a flat map it flies by this instead.</summary>
    public Swoop? swoop;

    /// <summary>It shows at its next check, whatever the quests say.</summary>
    [NotStored] public bool overrideState;

    /// <summary>It follows quests and popups.</summary>
    [NotStored] public bool work = true;

    SceneCollider? intemCollider;

    protected override float TapPixels => 20;

    public override EQuestType ItemQuest() => forQuest;
    public override CollectibleKind Collectible() => CollectibleKind.None;

    public override void UpdateItem()
    {
        overrideState = false;
        Switch();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        intemCollider = Get<SceneCollider>();
    }

    protected override void OnSceneStart()
    {
        Check();
        QuestManager.OnQuestStart += Check;
        QuestManager.OnQuestFinish += Check;
        IngamePopupGeneral.onPopupCountChange += Check;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        QuestManager.OnQuestStart -= Check;
        QuestManager.OnQuestFinish -= Check;
        IngamePopupGeneral.onPopupCountChange -= Check;
    }

    void Check(EQuestType quest) => Check();

    public void Check()
    {
        if (!work) return;
        if (overrideState) Override();
        else Switch();
    }

    public void Override() => SetState(isShown: true, takesTaps: true);

    public void Switch()
    {
        var rule = showConditions.Find(static rule => ShowConditions.Holds(rule.forQuest, rule.showIf));
        bool isShown = showConditions.Count > 0 ? rule != null : ShowConditions.Holds(forQuest, showIf);
        SetState(isShown, takesTaps: isShown && rule is not { disableCollider: true });
    }

    void SetState(bool isShown, bool takesTaps)
    {
        icon.Alive()?.Active = isShown;
        particles.Alive()?.Active = isShown;
        intemCollider.Alive()?.Enabled = takesTaps;
    }

    protected override void Tap()
    {
        if (forQuest == EQuestType.MirelHat) StayForFlight();
        if (finishQuest && The.questManager.IsActiveQuest(forQuest)) The.questManager.FinishQuest(forQuest);
        if (!noSound) SoundUtils.PlaySound(sound ?? SoundFxManager.instance?.mapItem);
        if (work) UpdateItem();
        Gyro.instance?.isLocked = true;
        if (showPopup) Collect(forQuest, toPotions: forQuest is EQuestType.MirelCauldron or EQuestType.MirelPotion1);
        else OnClose(forQuest);
    }

    void StayForFlight()
    {
        work = false;
        SetState(isShown: true, takesTaps: false);
        particles?.Active = false;
    }

    /// <summary>It turns to the camera, flies into it, and takes the player to the next place.</summary>
    /// <param name="time">Plays no part: the speed decides.</param>
    /// <param name="move">It has turned already.</param>
    public IEnumerator Rotate(float time, bool move, float speed)
    {
        if (Gyro.instance is { } camera)
        {
            StayForFlight();
            camera.canBreak = false;
            GuiBase.GetPopupParent()?.Active = false;
            if (camera.scrollsFlatMap && swoop != null) yield return swoop.FlyRoutine(camera.Owner);
            else yield return FlyIntoRoutine(camera.Owner, move, speed);
        }
        ProgressLogic.StartCampaign(The.scenesLogic.GetLevelsCampaign() + 1);
    }

    IEnumerator FlyIntoRoutine(SceneObject camera, bool hasTurned, float speed)
    {
        var look = Turn.LookRotation(Owner.Position - camera.Position);
        for (float t = 0; !hasTurned && t < curve.Length && Turn.AngleBetween(Owner.Rotation, look) > ArrivedDegrees;)
        {
            t += (float)Clock.ScaledDelta * speed;
            Owner.Rotation = Turn.Slerp(Owner.Rotation, look, curve.Evaluate(t));
            yield return null;
        }
        for (float t = 0; t < curve.Length && Vector3.Distance(Owner.Position, camera.Position) > ArrivedUnits;)
        {
            t += (float)Clock.ScaledDelta * speed;
            Owner.Position = Calc.Lerp(Owner.Position, camera.Position, curve.Evaluate(t));
            yield return null;
        }
    }
}
