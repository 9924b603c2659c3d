namespace Mirelglow;

/// <summary>What the map's tip does when it is tapped; none for nothing. Asked at the tap, for the map that is shown then.</summary>
public delegate Action? ActionProvider();

/// <summary>
/// One thing that a quest asks for, or that must hold before it starts. It belongs to the quest table and serves every run;
/// what a run has reached stands in its <see cref="QuestConditionProgress"/>.
/// </summary>
public abstract class QuestCondition
{
    EQuestType quest;
    int index;
    bool finisher;
    protected readonly string? popImage;
    [TextKey] protected readonly string? popText;
    readonly string? tipImage;
    [TextKey] readonly string? tipText;
    readonly ActionProvider? action;

    protected QuestCondition() { }

    /// <param name="image">A sprite for the quest's popup, with its text.</param>
    /// <param name="tipImage">A sprite for the map's tip, with its text.</param>
    protected QuestCondition(string? image, string? tipImage, ActionProvider? action, [TextKey] string? text, [TextKey] string? tipText)
    {
        popImage = image;
        this.tipImage = tipImage;
        this.action = action;
        popText = text;
        this.tipText = tipText;
    }

    public virtual void SetQuestType(EQuestType questType) => quest = questType;
    public EQuestType GetQuestType() => quest;

    /// <summary>The place in its quest.</summary>
    public virtual void SetIndex(int index) => this.index = index;
    public int GetIndex() => index;

    /// <summary>Marks the step that ends the quest.</summary>
    public void SetFinisher(bool finisher) => this.finisher = finisher;
    public bool GetFinisher() => finisher;

    public override string ToString() => "UnknownCondition";

    /// <summary>Whether the quest's popup has a line for it.</summary>
    public virtual bool Visible => true;
    /// <summary>Which background its line has; 0: they alternate.</summary>
    public virtual int QuestPopupBg => 0;

    /// <summary>A run of the quest begins, or was loaded.</summary>
    public virtual void Init(QuestConditionProgress? progress)
    {
        if (progress is not { state: QuestConditionState.Active }) return;
        var now = GetCurrentState(progress);
        if (now == QuestConditionState.Active)
        {
            InitHandlers();
            return;
        }
        progress.SetState(now);
        StateChanged(now);
    }

    /// <summary>Begins to listen. Called again before <see cref="Free"/>, it changes nothing.</summary>
    protected virtual void InitHandlers() { }

    /// <summary>Ends what <see cref="InitHandlers"/> began.</summary>
    public virtual void Free() { }

    /// <summary>Whether it is met at this moment.</summary>
    public virtual QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        progress?.GetState() ?? QuestConditionState.None;

    public virtual bool IsCompatibleWithProgress(QuestConditionProgress? progress) => true;

    public virtual QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressSimple(QuestConditionState.Active);

    /// <summary>What is wrong with it, if anything.</summary>
    public virtual string? Validate() => null;

    public virtual bool CanBeSolvedInBuilding(QuestConditionProgress? progress, BuildingProgress building) => false;

    protected void StateChanged(QuestConditionState state) => The.questManager.OnQuestUpdate(quest, index, state);

    /// <summary>For conditions that stay met: they listen no longer.</summary>
    protected void ReportMet()
    {
        Free();
        StateChanged(QuestConditionState.Finished);
    }

    protected static QuestConditionState StateOf(bool isMet) => isMet ? QuestConditionState.Finished : QuestConditionState.Active;

    public virtual string? GetDescription(QuestConditionProgress? progress) => null;
    public virtual string? GetDescriptionShort(QuestConditionProgress? progress) => GetDescription(progress);

    /// <summary>Such as "3 / 5".</summary>
    public virtual string? GetProgressDescription(QuestConditionProgress? progress) => null;

    public bool HasTipText() => tipText != null;
    public virtual string? GetTipText() => tipText == null ? GetText() : Localization.Format(tipText, NextLevel);
    public virtual string? GetText() => popText == null ? null : Localization.Format(popText, NextLevel);
    public virtual string? GetImage(QuestCondition condition) => popImage;
    public virtual string? GetTipImage(QuestCondition condition) => tipImage;
    public virtual Action? GetAction(QuestCondition condition) => action?.Invoke();

    // Texts may name the level that the player plays next.
    static int NextLevel => ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal)?.GetTotalIndex() ?? 0;

    protected virtual string? LineImage => GetImage(this);

    /// <summary>Its line in the quest's popup.</summary>
    public virtual SceneObject? GetView(int index, QuestCondition condition, QuestConditionProgress? progress)
    {
        if (!Visible || (GetText() ?? GetDescriptionShort(progress)) is not { } text) return null;
        return GamePrefabsCitybuilder.instance?.CreateQuestInfoCondition(QuestPopupBg != 0 ? QuestPopupBg : index,
            Localization.Get(QuestLines.TitleKey(quest)), text, GetProgressDescription(progress), LineImage,
            QuestInfoKind.QuestInfoCondition, GetCurrentState(progress) == QuestConditionState.Finished);
    }
}
