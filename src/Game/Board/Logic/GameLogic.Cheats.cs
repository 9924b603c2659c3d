/*
 * Maps function keys to shortcuts for testing a level. Effects that place or shuffle pieces mostly
 * go through Conjure, and so wait for the board to rest like a booster, while winning, losing and
 * changing counters happen at once. WinWithRewards hands out goods first and then ends the level
 * by the same WinNow as the key.
 */
using System.Collections;

namespace Mirelglow;

// For developers: the keys work only with GlobalSetup.cheats.
public partial class GameLogic
{
    void Cheats()
    {
        GlobalLogic.Cheats();
        if (!GlobalSetup.cheats) return;
        if (Utils.GetKeyDown(Key.F10)) Conjure(ShuffleRoutine(ShuffleReason.Test));
        if (Utils.GetKeyDown(Key.F11)) WinNow();
        if (Utils.GetKeyDown(Key.F6)) BoosterMegaCandy(consume: false);
        if (Utils.GetKeyDown(Key.F6, shift: true)) Conjure(PlaceInSelectedCell(static cell => cell.AddMegaCandy()));
        if (Utils.GetKeyDown(Key.F6, control: true)) Conjure(PlaceAnywhere(static cell => cell.AddWrappedBomb()));
        if (Utils.GetKeyDown(Key.F6, alt: true)) Conjure(PlaceAnywhere(static cell => cell.AddLineCandy(null)));
        if (Utils.GetKeyDown(Key.F6, control: true, shift: true)) Conjure(PlaceInSelectedCell(static cell => cell.AddWrappedBomb()));
        if (Utils.GetKeyDown(Key.F6, alt: true, shift: true)) Conjure(PlaceInSelectedCell(static cell => cell.AddLineCandy(null)));
        if (Utils.GetKeyDown(Key.F11, alt: true)) Lose(LostCondition.MovesOut, null);
        // Both counters jump to their limits; for instance, passedTime becomes 60 when TimeLimit
        // is 60.
        if (Utils.GetKeyDown(Key.F11, shift: true))
        {
            (moves, passedTime) = (MoveLimit, TimeLimit);
            GameGui.Sync();
        }
        if (Utils.GetKeyDown(Key.F12))
        {
            // While CheatsAi is set, ProcessAI skips its tests for locked input, open popups and
            // its own pause.
            CheatsAi = !CheatsAi;
            MoveLimit = 1_000_000;
            CheckPossibleMoves(forceBest: false);
        }
        if (Utils.GetKeyDown(Key.F8)) Wealth.AddLocally(WealthType.RUBIES, 1000, TransactionType.Cheats, Timestamp.Now.Utc);
        if (Utils.GetKeyDown(Key.F7))
        {
            CheckPossibleMoves(forceBest: true);
            // Books a use as a real cast does: one from the stock, or none if a charged booster is
            // pending.
            OnBoosterUsed(SpellKind.BestHint);
        }
    }

    /// <summary>
    /// UseAtRest starts nothing while another booster is at work, so the key press is then lost.
    /// The iterator's body first runs after the wait, so the target is picked from the board at
    /// rest.
    /// </summary>
    void Conjure(IEnumerator effect) => UseAtRest(SpellKind.None, effect);

    void WinNow()
    {
        Win();
        LevelComplete();
    }

    /// <summary>The developers' button: much for the village, stars, and the level.</summary>
    void WinWithRewards()
    {
        CollectibleKind[] elements =
            [CollectibleKind.StoneElement, CollectibleKind.WaterElement, CollectibleKind.AirElement, CollectibleKind.FireElement];
        CollectibleKind[] things =
        [
            CollectibleKind.MagicBeast, CollectibleKind.MagicBook, CollectibleKind.KeyGreen, CollectibleKind.KeyRed,
            CollectibleKind.KeyYellow, CollectibleKind.KeyViolet, CollectibleKind.KeyOrange, CollectibleKind.KeyBlue,
        ];
        foreach (var kind in elements) CitybuilderInterface.AddCollectible(kind, 100);
        foreach (var kind in things) CitybuilderInterface.AddCollectible(kind, 50);
        RewardHelper.Process(new BonusResponse { rewardType = RewardType.STARS, amount = 25 });
        // The goods are saved before the win is set off.
        Saves.SaveProgressToServer();
        WinNow();
    }

    IEnumerator PlaceAnywhere(Action<Cell> place)
    {
        if (PickPlainCandy() is { } victim) Replace(victim, place);
        else Log.Warning("No space for Mega candy");
        // Makes the method an iterator, which Conjure needs, though it has nothing to wait for.
        yield break;
    }

    IEnumerator PlaceInSelectedCell(Action<Cell> place)
    {
        // No selection, a candy without a square or a protected one: nothing happens.
        if (selectedCandy.Alive() is { Cell.IsCandyProtected: false } victim) Replace(victim, place);
        yield break;
    }
}
