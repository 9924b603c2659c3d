using System.Numerics;

namespace Mirelglow;

// On the map the tip says what to do, and a tap on it leads there.
sealed partial class StoryPlayer
{
    /// <summary>Long enough for all that a map begins by itself: a line after a find, an offer, the Guild's tally.</summary>
    const int FramesOfIdling = 3 * Second;
    const int MostReplays = 5, FramesForEachLeg = 6;

    static readonly TimeSpan timeForAllLives = TimeSpan.FromHours(3);

    int idleFrames, replays;

    /// <summary>The one that the tip tells of.</summary>
    static EQuestType Errand =>
        StoryOrder.Running.FirstOrDefault(static quest => quest.Key != EQuestType.MirelMagicRealmMain).Key;

    void LookAtMap()
    {
        // The hat flies with all of the interface gone.
        if (Scenery.ThingOf(EQuestType.MirelHat) is { work: false })
        {
            Host.Run(FramesOfLooking);
            TakePicture("hat");
            return;
        }
        if (++idleFrames < FramesOfIdling) return;
        idleFrames = 0;
        var tip = Overlay.instance?.tooltip.Alive();
        Demand(ProgressLogic.IsGameCompleted() || tip is { visible: true, background.ActiveInTree: true } && tip.label.Text != "",
            "the tip says nothing");
        var next = WorldMapLogic.NextLevel!;
        if (Ui.ObjectAt(Middle) != null) Tap(Middle);                  // a bubble that any tap closes
        else if (Stage.First<RubyTutorialBubble>()?.CloseCross is { ActiveAndEnabled: true } cross) Press(cross);
        else if (!Scenery.IsShown(next.campaign)) GoTo(next.campaign);
        else if (StoryOrder.IsWaitingBefore(next)) RunErrand(next);
        else ChooseLevel(next);
    }

    /// <returns>Whether the map still waits for a tap: the tip may open something, and a hint may come in the same moment.</returns>
    bool FollowTip()
    {
        Input.Tap(Overlay.instance!.tooltip!.focusButton!);
        Host.Run();
        Host.Until(static () => Gyro.instance is not { rotateToItem: true } || IngamePopupGeneral.PopupsShown(),
            FramesOfPatience, "the view's arrival");
        return !IngamePopupGeneral.PopupsShown() && !PreloadScreen.IsShown() && Overlay.instance is not { IsStepRunning: true };
    }

    // After a replay for stars, or a win that was left by the cross.
    void GoTo(Campaign place)
    {
        if (Scenery.IsShown(place - 1) && CampaignButton.instance is { } gate && Reaches(gate.Owner)) Input.Tap(gate);
        else Press(WorldMapLogic.instance!.Close);
    }

    void RunErrand(CampaignLevelIndex next)
    {
        CheckLock(next);
        if (!FollowTip()) return;
        var thing =
            CitybuilderMapLogic.ItemListeners.Find(static thing => thing.ItemQuest() == Errand && Reachable(thing))?.ReturnItemTransform();
        Demand(thing != null && Reaches(thing), "the tip has led to nothing that can be tapped");
        TakePicture($"find-{Errand}");
        Input.Tap(thing!);

        static bool Reachable(ItemListener thing) => thing.ReturnItemTransform()?.Get<SceneCollider>() is { ActiveAndEnabled: true };
    }

    void ChooseLevel(CampaignLevelIndex next)
    {
        CheckQuestsBefore(next.GetTotalIndex());
        if (Wealth.GetLives(addFakeLive: false) == 0)
        {
            device.LetPass(timeForAllLives);
            return;
        }
        if (!FollowTip()) return;
        if (next.levelIndex == 1 || next.levelIndex == The.campaigns.GetLevelCount(next.campaign)) TakePicture("map");
        if (Errand != EQuestType.MirelObjective1 && next.levelIndex % 2 == 0) Press(WorldMapLogic.instance!.PlayButton);
        else Input.Tap(Gyro.instance!.GetLevelButtonGo(Gyro.NextLevel)!);
    }

    void Brew(PotionPopup cauldron)
    {
        if (cauldron.view!.panels is not [var panel, ..]) Decline(cauldron);
        else if (!panel.animating) Make(panel, () => Press(panel.button));
    }

    // The first spell is drawn, the second cast by its button.
    void Cast(InventoryPopup bag)
    {
        if (bag.InChildren<MagicPanel>() is not { } panel) Decline(bag);
        else if (Errand == EQuestType.MirelMagic1) Make(panel, () => Draw([.. panel.colliders.Select(HostInput.PlaceOf)]));
        else Make(panel, () => Press(panel.castButton));
    }

    void Make(RecipePanel panel, Action begin)
    {
        Host.Run(FramesOfLooking);
        TakePicture($"recipe-{Errand}");
        foreach (var ingredient in panel.recipe!.GetRequirements()!.OfType<ResourceCollectable>())
            Demand(ingredient.Fits(1), $"one pass through the levels has not yielded {ingredient}");
        CountStock();
        recipeInMaking = Errand;
        begin();
    }

    void Draw(Vector2[] figure)
    {
        Input.Press(figure[0].X, figure[0].Y);
        foreach (var (from, to) in figure.Zip(figure.Skip(1)))
        {
            for (int i = 1; i <= FramesForEachLeg; i++)
            {
                var point = Vector2.Lerp(from, to, (float)i / FramesForEachLeg);
                Input.Move(point.X, point.Y);
            }
        }
        Input.Release();
    }

    void EarnStars(BuyOrEarnStarsPopup stars)
    {
        TakePicture("stars");
        if (Wealth.GetLives(addFakeLive: false) == 0) device.LetPass(timeForAllLives);
        Press(stars.playLevelsButton);
    }
}
