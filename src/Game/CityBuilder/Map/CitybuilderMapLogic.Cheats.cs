/*
 * Turns key presses into shortcuts through stock, story and levels. OnFrame calls Cheats in each
 * frame, and nothing happens unless GlobalSetup.cheats is set. Stock keys need Control, story keys
 * the Mirelglow flag, and the level keys the CityBuilder flag. The groups don't exclude each
 * other, so one press can act in several: Q, for instance, is read by the story keys and by the
 * level keys.
 */
namespace Mirelglow;

using static CollectibleKind;

// The developer keys of village and story.
public sealed partial class CitybuilderMapLogic
{
    const int CheatAmount = 100, CheatCandies = 500;

    static readonly (Key Key, CollectibleKind Element)[] elementKeys =
        [(Key.F1, StoneElement), (Key.F2, FireElement), (Key.F3, WaterElement), (Key.F4, AirElement)];

    /// <summary>While the key is held, the digits from 1 complete all campaigns up to the first number, and open the second.</summary>
    static readonly (Key Held, (int Completed, int Opened)[] Jumps)[] jumpKeys =
    [
        (Key.Q, [(1, 2), (2, 3), (3, 4), (4, 5), (5, 6), (6, 7), (7, 8)]),
        (Key.W, [(8, 9), (10, 10)]),
        (Key.E, [(10, 11), (11, 12), (12, 13), (13, 14), (14, 15)]),
        (Key.R, [(15, 16), (16, 17), (17, 18)]),
    ];

    /// <summary>
    /// The number is how many levels of the first campaign are unlocked: T opens levels 1 to 28.
    /// </summary>
    static readonly (Key Key, int Level)[] levelKeys =
    [
        (Key.Q, 13), (Key.W, 18), (Key.E, 23), (Key.R, 24), (Key.T, 28), (Key.Y, 32), (Key.U, 40), (Key.I, 47),
        (Key.O, 49), (Key.A, 56), (Key.S, 62), (Key.F, 66), (Key.G, 69), (Key.H, 85), (Key.J, 97),
    ];

    public static void Cheats()
    {
        if (!GlobalSetup.cheats) return;
        if (Keys.IsDown(Key.LeftControl) || Keys.IsDown(Key.RightControl)) StockCheats();
        if (The.config.HasFlag(Flag.Mirelglow)) StoryCheats();
        if (!The.config.HasFlag(Flag.CityBuilder)) return;
        foreach (var (key, level) in levelKeys)
        {
            if (!WentDown(key)) continue;
            UnlockNextLevel(Campaign.FirstCampaign, level);
            The.scenesLogic.LoadWorldMapScene();
        }
    }

    // Whatever else is held.
    static bool WentDown(Key key) => Host.Current.Keys.WentDown(key);

    static void StockCheats()
    {
        foreach (var (key, element) in elementKeys)
            if (WentDown(key)) CitybuilderInterface.AddCollectible(element, CheatAmount);
        if (WentDown(Key.F5)) CitybuilderInterface.AddRubies(CheatAmount, TransactionType.Cheats);
        if (WentDown(Key.F6)) CitybuilderInterface.AddBlueprint(CheatAmount);
        if (!WentDown(Key.F11)) return;
        // Opens the level after the current one; the level left behind is what listeners hear as
        // skipped. With no current level there is no event, though the map still loads.
        var skipped = UnlockNextLevel(1);
        The.scenesLogic.LoadWorldMapScene();
        if (skipped != null) Heard.CheatFinishLevel?.Invoke(skipped.campaign, skipped.levelIndex);
    }

    static void StoryCheats()
    {
        // B and Q are asked whether they are held, so their work repeats in each frame until they
        // are let go.
        if (Keys.IsDown(Key.B)) FinishAllQuestsWith(EQuestType.MirelBook);
        if (Keys.IsDown(Key.Q)) OpenEverything();
        // R with 2 also reaches the jump table below, where it completes campaigns up to 16 and
        // opens 17. A quest that can't be started is not finished either.
        if (Keys.IsDown(Key.R) && WentDown(Key.D2) && !The.questManager.IsFinishedQuest(EQuestType.MirelMagic1))
            foreach (var quest in new[]
            {
                EQuestType.MirelRiftFind2, EQuestType.MirelPotion5, EQuestType.MirelFindRocks, EQuestType.MirelMagic4,
            })
                if (The.questManager.StartQuest(quest) != null) The.questManager.FinishQuest(quest);
        foreach (var (held, jumps) in jumpKeys)
        {
            if (!Keys.IsDown(held)) continue;
            CampaignButton.instance?.SetState(CampaignButton.Open);
            // Counts on the digit keys following one another in the enum, so a row can serve nine
            // pairs at most. With Q held, 3 gives i = 2 and the pair (3, 4): campaigns up to 3 are
            // completed and 4 is opened.
            for (int i = 0; i < jumps.Length; i++)
                if (WentDown(Key.D1 + (byte)i)) Jump((Campaign)jumps[i].Completed, (Campaign)jumps[i].Opened);
        }
    }

    static void OpenEverything()
    {
        FinishAllQuestsWith(EQuestType.MirelCauldron);
        InventoryButton.instance?.Owner.Active = true;
        UnlockItemListener();
        // Q is held already at this point, so the candies take Q with R, and the reset below takes
        // Q with D.
        if (WentDown(Key.R))
            foreach (var candy in new[] { NormalGreen0, NormalRed1, NormalYellow2, NormalViolet3, NormalOrange4, NormalBlue5 })
                CitybuilderInterface.AddCollectible(candy, CheatCandies);
        if (!WentDown(Key.D)) return;
        Saves.DeleteLocalProgress();
        // The default save has to be in place before the upload and the map load, or both would
        // still work with the old progress.
        The.progress = The.setup.CreateDefaultSave();
        Saves.SaveProgressToServer();
        The.scenesLogic.LoadWorldMapScene(Campaign.FirstCampaign);
    }

    static void FinishAllQuestsWith(EQuestType first)
    {
        // Started first so that it is among the recorded quests that the next step finishes.
        if (The.questManager.IsNotStartedQuest(first)) The.questManager.StartQuest(first);
        // Walks a copy of the keys, since finishing a quest may change the collection. Quests that
        // are added meanwhile are not finished in this pass.
        foreach (var quest in The.questManager.GetAllQuestProgresses()?.Keys.ToArray() ?? []) The.questManager.FinishQuest(quest);
    }

    static void Jump(Campaign completed, Campaign opened)
    {
        // Comes before the choice of map, because the fallback asks for the furthest unlocked
        // campaign, which this moves.
        WorldMapLogic.CompleteLevelsUpTo(completed);
        // Behind the last map lie scenes of other kinds.
        The.scenesLogic.LoadWorldMapScene(The.campaigns.GetLevelCount(opened) > 0
            ? opened
            : ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal));
    }

    /// <summary>All things of the story show, whatever their quests say.</summary>
    public static void UnlockItemListener()
    {
        // Listeners whose object carries no MapItem are passed over.
        foreach (var listener in ItemListeners) listener.ReturnItemTransform().Get<MapItem>()?.overrideState = true;
    }

    /// <summary>Answers the last level that it has left behind.</summary>
    public static CampaignLevelIndex? UnlockNextLevel(int count)
    {
        CampaignLevelIndex? current = null;
        // The current level is asked for anew in each round, as unlocking moves it on. From level
        // 7 a count of 3 unlocks 8, 9 and 10 and answers 9. If no current level is left the loop
        // ends early and the answer is null, even when earlier rounds have unlocked something.
        for (int i = 0; i < count && (current = ProgressLogic.GetCurrentLevelAndCampaign()) != null; i++)
            ProgressLogic.UnlockLevel(current.campaign, current.levelIndex + 1);
        return current;
    }

    /// <summary>From the first level.</summary>
    public static void UnlockNextLevel(Campaign campaign, int count)
    {
        // Goes upwards from 1 through count itself; a count below 1 unlocks nothing.
        for (int level = 1; level <= count; level++) ProgressLogic.UnlockLevel(campaign, level);
    }
}
