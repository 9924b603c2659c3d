using System.Numerics;

namespace Mirelglow;

/// <summary>The note above the map's dock: it says what the story wants next, and a tap leads there.</summary>
public sealed class Tooltip : Component, IGameHander
{
    const string WayPicture = "dock-places";
    const int IconSize = 80, ShowMilliseconds = 1000;
    const float FadePerSecond = 5;

    /// <summary>The note itself: a picture with a button.</summary>
    public required SceneObject background;

    /// <summary>The text beside the icon, and the text without one.</summary>
    public required LabelWidget label, wideLabel;
    public LabelWidget? levelLabel;
    public required SpriteWidget icon;

    /// <summary>Seconds of coming and going, and the way that it comes.</summary>
    public float animDuraton = 0.3f;
    public Vector2 animOffset;

    /// <summary>Above the window's lower edge: as a rule, and once the Guild keeps its tally.</summary>
    public Vector2 offset, offset2;

    /// <summary>The note's right end where a window has room for it left of the dock, from the middle of the lower edge.</summary>
    public Vector2 besideDock;

    /// <summary>In wide windows it is as small as the dock.</summary>
    public float wideScale = 0.8f;
    public AudioClip? soundOnShow;

    [NotStored] public Button? focusButton;

    /// <summary>It has something to say.</summary>
    [NotStored] public bool visible;
    [NotStored] public bool forceHide;

    /// <summary>Off, it keeps the text of <see cref="SetTooltip"/>.</summary>
    [NotStored] public bool questText = true;

    /// <summary>Runs when it has faded away.</summary>
    [NotStored] public Action? onClose;

    bool oldVisible;
    Vector3 position;
    int fullWidth, labelWidth, wideLabelWidth;

    SpriteWidget Paper => background.Get<SpriteWidget>()!;

    protected override void OnCreated()
    {
        focusButton = background.Get<Button>();
        position = background.LocalPosition;
        fullWidth = Paper.Width;
        labelWidth = label.Width;
        wideLabelWidth = wideLabel.Width;
        The.gameEventManager.InstallEventHandler(GameEventKind.QuestConditionDone, this);
        QuestManager.OnQuestStart += Check;
        QuestManager.OnQuestFinish += Check;
        IngamePopupGeneral.onPopupCountChange += Check;
        Ui.ScreenResized += SetPosition;
    }

    protected override void OnDestroyed()
    {
        The.gameEventManager.RemoveEventHandler(GameEventKind.QuestConditionDone, this);
        QuestManager.OnQuestStart -= Check;
        QuestManager.OnQuestFinish -= Check;
        IngamePopupGeneral.onPopupCountChange -= Check;
        Ui.ScreenResized -= SetPosition;
    }

    public void Handle(GameEvent e)
    {
        if (e is GameEventQuestConditionDone) Check();
    }

    public void OnLocalize() => Check();
    public void Check() => SetCondition(enable: false, animate: false);
    public void Check(EQuestType questType) => Check();

    /// <summary>Finds out anew what to say.</summary>
    /// <param name="enable">With the animation: it is hidden until that begins.</param>
    /// <param name="animate">When it had nothing to say before, it comes after a second.</param>
    public void SetCondition(bool enable, bool animate)
    {
        levelLabel?.Owner.Active = false;
        visible = !forceHide && !IngamePopupGeneral.PopupsShown() && (questText && The.progress != null ? ShowQuest() : ShowOwnText());
        bool comes = visible && !oldVisible;
        oldVisible = visible;
        background.Active = visible && !(enable && animate);
        if (!visible) (background.LocalPosition, Paper.Alpha) = (position, 1);
        if (!comes || !animate) return;
        background.LocalPosition = position - new Vector3(animOffset, 0);
        Paper.Alpha = 0;
        UIUtils.SetTimeout(() => this.Alive()?.AnimateTooltip(reverse: false), ShowMilliseconds, nameof(Tooltip));
    }

    bool ShowOwnText()
    {
        SetTooltip(wideLabel.Text, null);
        return true;
    }

    // The first open condition that is a single thing to get, or all that its quest asks for.
    bool ShowQuest()
    {
        foreach (var (questType, quest) in StoryOrder.Running)
        {
            var conditions = quest.IsDone() ? [] : quest.GetConfig()?.conditions ?? [];
            for (int i = 0; i < conditions.Length; i++)
            {
                var condition = conditions[i];
                bool qualifies = condition is QuestConditionResourceGather resource
                    ? resource.GetAmount() == 1 && resource.HasTipText()
                    : condition is QuestConditionCustomText && conditions.Length == 1;
                if (!qualifies || condition.GetCurrentState(quest.conditions.ElementAtOrDefault(i)) != QuestConditionState.Active) continue;
                SetTooltip(condition.GetTipText() ?? "",
                    condition.GetTipImage(condition) ?? condition.GetImage(condition) ?? PictureOf(questType));
                if (condition is QuestConditionCustomText && condition.GetAction(condition) != null) ShowLevel();
                LeadBy(() => Follow(condition, questType));
                return true;
            }
        }
        if (StoryOrder.WayOn is not { } way) return false;
        SetTooltip(way, WayPicture);
        LeadBy(Scenery.LeadToLevel);
        return true;
    }

    // For what has no picture of its own: the dock's button that leads to a recipe, or else the way on.
    static string PictureOf(EQuestType quest) => EnumText.Name(quest) switch
    {
        var name when name.StartsWith("MirelPotion", StringComparison.Ordinal) => "dock-potions",
        var name when name.StartsWith("MirelMagic", StringComparison.Ordinal) => "dock-bag",
        _ => WayPicture,
    };

    void ShowLevel()
    {
        if (levelLabel == null || WorldMapLogic.NextLevel is not { } next) return;
        levelLabel.Text = next.GetTotalIndex().ToString();
        levelLabel.Owner.Active = true;
    }

    void LeadBy(Action way) => focusButton?.OnClick.Set(() =>
    {
        if (forceHide || !GuiBase.IsUIInputAllowedForElement(background.Name)) return;
        way();
        Gyro.instance?.HopOnArrival();
    });

    static void Follow(QuestCondition condition, EQuestType quest)
    {
        if (condition.GetAction(condition) is { } action) action();
        else if (CitybuilderMapLogic.GetItemListener(quest) is { } thing) Gyro.instance?.RotateTowards(thing, Gyro.NoHighlight);
        // What it asks for lies where the next level does, or is that level.
        else Scenery.LeadToLevel();
    }

    /// <param name="sprite">Without one the text has the whole note.</param>
    public void SetTooltip(string text, string? sprite)
    {
        bool hasIcon = icon.ShowFitted(sprite, IconSize);
        (label.Text, wideLabel.Text) = (text, text);
        icon.Owner.Active = hasIcon;
        label.Owner.Active = hasIcon;
        wideLabel.Owner.Active = !hasIcon;
        background.Active = true;
        // The note is as long as its text.
        var (shown, room) = hasIcon ? (label, labelWidth) : (wideLabel, wideLabelWidth);
        shown.Width = room;
        Paper.Width = fullWidth - room + (int)shown.NaturalSize.X;
        UIUtils.UpdateChildrenAnchors(background);
        SetPosition();
    }

    public void SetPosition()
    {
        if (GuiBase.UIRoot2D is not { } root) return;
        float scale = ScreenSizeListener.IsWide() ? wideScale : 1;
        var place = new Vector2(0, (MainQuestWorldmapProgress.HasStarted ? offset2 : offset).Y + Paper.Height / 2);
        if (besideDock.X - Paper.Width > -root.Size.X / 2 / scale) place = besideDock - new Vector2(Paper.Width / 2, 0);
        Owner.Position = root.Owner.ToWorld(new Vector3(place * scale - new Vector2(0, root.Size.Y / 2), 0));
        Owner.LocalScale = new Vector3(scale);
    }

    /// <summary>For every frame: it fades while an arrow points at something else, which may well stand where the note does.</summary>
    public void MakeWay(bool isInTheWay)
    {
        if (Get<Panel>() is { } panel)
            panel.Alpha = Math.Clamp(panel.Alpha + (isInTheWay ? -FadePerSecond : FadePerSecond) * (float)Clock.RealDelta, 0, 1);
    }

    /// <param name="reverse">It goes instead of coming.</param>
    public void AnimateTooltip(bool reverse)
    {
        if (!visible || forceHide && !reverse) return;
        var away = position - new Vector3(animOffset, 0);
        if (!reverse)
        {
            background.Active = true;
            Paper.Alpha = 0;
            background.LocalPosition = away;
            SoundUtils.PlaySound(soundOnShow);
        }
        TweenPosition.Begin(background, animDuraton, reverse ? away : position).Method = EaseMethod.EaseOut;
        var fade = TweenAlpha.Begin(background, animDuraton, reverse ? 0 : 1);
        if (reverse) fade.OnFinished.SetOnce(() => onClose?.Invoke());
    }
}
