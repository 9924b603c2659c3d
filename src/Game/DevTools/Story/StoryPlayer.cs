using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Follows the story as a person would, with nothing but taps, drags and time. It has no plan of its own: it looks at the screen and does
/// what that asks for, so it can go on from any save and after any mishap. It throws where the game is stuck or breaks a rule of the story.
/// </summary>
sealed partial class StoryPlayer(WanderingDevice device, PlayerKind kind)
{
    const int Second = 60, FramesOfPatience = 60 * Second;
    /// <summary>A look at a screen before anything is pressed.</summary>
    const int FramesOfLooking = Second / 2;

    readonly HashSet<string> pictured = [];
    (string, int, int, int, int?, int?) situation;
    long stuckSince;
    int linesRead;

    /// <summary>Gets a line for each chapter.</summary>
    public TextWriter Report { get; init; } = TextWriter.Null;
    public string? PictureFolder { get; init; }

    /// <summary>
    /// Each board is won at once and yields what the next recipe takes: a tenth of the time, for whoever tries only the story.
    /// </summary>
    public bool SkipsBoards { get; init; }

    /// <summary>None for a player who is left in peace.</summary>
    public Meddler? Meddler { get; set; }

    /// <summary>The keys of all lines of dialogue that were read.</summary>
    public HashSet<string> Heard { get; } = [];

    Host Host => device.Host;
    HostInput Input => Host.Input;

    public static IngamePopupGeneral? Popup => IngamePopupGeneral.GetLastVisiblePopup().Alive();
    static bool IsOnTop(IngamePopupGeneral popup) => ReferenceEquals(Popup, popup);
    public static int LevelsWon => The.progress == null ? 0 : ProgressLogic.GetTotalCompletedLevelsCount(The.progress);

    public void PlayToEnd()
    {
        PlayUntil(() => feasts > 0);
        CheckEnd();
        EndChapter(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal));
        WatchCredits();
    }

    void WatchCredits()
    {
        Host.Until(static () => Stage.First<StarringComix>() != null, FramesOfPatience, "the credits");
        Host.Run(FramesOfPatience / 2);
        TakePicture("credits");
        Host.Until(static () => The.scenesLogic.IsMainMenuScene(), 3 * FramesOfPatience, "the end of the credits");
    }

    public void PlayUntil(Func<bool> goal)
    {
        try
        {
            for (stuckSince = device.Frames; !goal(); Host.Run())
            {
                Meddler?.Look();
                Act();
                CheckHeadway();
                CheckLog();
                CheckPayment();
            }
        }
        catch (Exception fault) when (fault is InvalidOperationException or TimeoutException)
        {
            string popups = string.Join(", ", IngamePopupGeneral.popups.Select(static popup => popup.GetType().Name));
            string quests = string.Join(", ", The.progress?.citybuilderProgress.activeQuests.Keys.AsEnumerable() ?? []);
            throw new InvalidOperationException(
                $"Before level {LevelsWon + 1} in {Stage.ActiveName}, popups [{popups}], quests [{quests}]: {fault.Message}", fault);
        }
    }

    void CheckHeadway()
    {
        var board = The.gameLogic.Alive();
        // Where any swap is allowed, a player without a plan makes many that score nothing.
        var now = (Stage.ActiveName, LevelsWon, The.progress?.citybuilderProgress.doneQuests.Count ?? 0, linesRead, board?.score, board?.moves);
        if (now != situation) (situation, stuckSince) = (now, device.Frames);
        Demand(device.Frames - stuckSince < FramesOfPatience, "nothing has come of a minute");
    }

    static void Demand(bool holds, string fault)
    {
        if (!holds) throw new InvalidOperationException(fault);
    }

    void Act()
    {
        if (PreloadScreen.IsShown() || ScenesLogic.loading) idleFrames = 0;
        else if (Overlay.instance is { IsStepRunning: true, IsCovered: false } overlay) FollowStep(overlay);
        else if (Popup is { } popup) Answer(popup);
        else if (WorldMapLogic.instance != null) LookAtMap();
        else if (The.gameLogic.Alive() is { } board) Play(board);
        else if (MainMenuUi.instance?.playButton is { ActiveAndEnabled: true, Owner.LocalScale.X: > 0.9f } play) Press(play);
    }

    /// <summary>Nothing for a button that has not come yet.</summary>
    void Press(Button? button)
    {
        if (button is not { ActiveAndEnabled: true } || !Reaches(button.Owner)) return;
        Input.Tap(button);
        Host.Run(FramesOfLooking);
    }

    bool Reaches(SceneObject thing) =>
        HostInput.PlaceOf(thing) is { X: >= 0, Y: >= 0 } point && point.X < Screen.Width && point.Y < Screen.Height
            && Host.Pointer.TargetAt(point) is SceneObject front && (front.IsBelow(thing) || thing.IsBelow(front));

    void Tap(Vector2 point) => Input.Tap(point.X, point.Y);
    static Vector2 Middle => new Vector2(Screen.Width, Screen.Height) / 2;

    void FollowStep(Overlay overlay)
    {
        idleFrames = 0;
        Host.Run(Second);
        if (!overlay.IsStepRunning || overlay.IsCovered || Gyro.instance is { rotateToItem: true }) return;
        bool asksForDrag = overlay.customObject1 is { ActiveInTree: true };
        if (!overlay.WaitsForAnyPress && overlay.Focus == null && !asksForDrag) return;
        TakePicture($"step-{overlay.requiredUiElement ?? "drag"}");
        if (asksForDrag) Input.Drag(Middle, Middle + new Vector2(Screen.Width / 4f, 0), frames: 20);
        else if (overlay.WaitsForAnyPress) Tap(new Vector2(Screen.Width - 1, Screen.Height / 2f));
        else if (overlay.requiredUiElement == nameof(CustomContentPopup) && Popup is InventoryPopup bag) Cast(bag);
        else Tap(HostInput.PlaceOf(overlay.Focus!));
        Host.Run(FramesOfLooking);
    }

    void Answer(IngamePopupGeneral popup)
    {
        idleFrames = 0;
        if (popup is not { popupShown: true, popupInHidingProcess: false } || popup.disableCollider is { Active: true }) return;
        switch (popup)
        {
            case DialoguePopup dialogue: Read(dialogue); break;
            case IStoryPopup: Watch(popup); break;
            case CustomContentPopup page: LookAt(page); break;
            case PotionPopup cauldron: Brew(cauldron); break;
            case InventoryPopup bag: Cast(bag); break;
            case BuyOrEarnStarsPopup stars: EarnStars(stars); break;
            case DifficultySelectorPopup start: Begin(start); break;
            case SpellPopup booster: Press(booster.spellUseButton); break;
            case WinLevelPopup won: Leave(won); break;
            case LoseLevelPopup lost when lost.ToMapButton is { ActiveAndEnabled: true }: Press(lost.ToMapButton); break;
            case LevelFailedPopup failed: Press(failed.toWorldmapButton); break;
            case MissionPopup or PreWinLevelPopup: break;
            default: Decline(popup); break;
        }
    }

    void Read(DialoguePopup dialogue)
    {
        Host.Run(FramesOfLooking);
        if (dialogue.Alive()?.CurrentReplica is not { } line) return;
        if (Heard.Add(line.quoteId)) TakePicture(line.quoteId);
        linesRead++;
        Press(dialogue.button1);
    }

    void Watch(IngamePopupGeneral show)
    {
        Host.Run(Second);
        if (IsOnTop(show)) TakePicture(show.GetType().Name);
        Host.Until(() => !IsOnTop(show), FramesOfPatience, "the end of the show");
    }

    void LookAt(CustomContentPopup page)
    {
        Host.Run(Second);
        if (!IsOnTop(page)) return;
        TakePicture($"page-{page.defaultTab}");
        if (page.defaultTab == CustomPopupTab.Tab3) Tap(Middle);
        else Press(page.GetTab(page.defaultTab)!.closeButton);
        if (page.defaultTab == CustomPopupTab.Tab5 && (page.IsDestroyed || page.IsPopupNotShownOrInHidingProcess())) feasts++;
    }

    /// <summary>Offers and bonuses that come by themselves.</summary>
    void Decline(IngamePopupGeneral popup)
    {
        Host.Run(FramesOfLooking);
        if (!IsOnTop(popup)) return;
        TakePicture(popup.GetType().Name);
        var button = new[] { popup.CloseCross, popup.CloseButton, popup.GetAutoFocusButton()?.Get<Button>() }
            .FirstOrDefault(button => button is { ActiveAndEnabled: true } && Reaches(button.Owner));
        if (button != null) Press(button);
        else Tap(Middle);
    }

    /// <summary>One of each name before each level.</summary>
    public void TakePicture(string name)
    {
        if (PictureFolder == null || !pictured.Add($"{LevelsWon} {name}")) return;
        Shot.Save(Host, Path.Combine(PictureFolder, $"{pictured.Count:000}-level{LevelsWon + 1}-{name}.png"));
    }
}
