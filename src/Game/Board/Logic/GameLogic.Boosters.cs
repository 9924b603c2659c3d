using System.Collections;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Paid for with destroyed candies instead of the player's stock.</summary>
    [NotStored] public SpellKind chargedBooster;
    /// <summary>A booster was cast and has not yet had its effect.</summary>
    [NotStored] public bool castingBooster;
    /// <summary>Waits for the square that the player will touch.</summary>
    [NotStored] public bool jokerActivated, killerActivated;

    /// <summary>Waits for the board to rest, or acts on it.</summary>
    RoutineHandle boosterAtWork;

    public override void CastBooster(SpellKind spell) => CastBooster(spell, charged: false);

    public void CastBooster(SpellKind spellKind, bool charged)
    {
        if (!charged && GlobalLogic.GetBoosterCount(spellKind) < 1) return;
        bool isForBoard = spellKind is not (SpellKind.TimeFreeze or SpellKind.AddMoves or SpellKind.AddTime);
        // Nothing helps after the end, and the board takes one at a time: the player keeps it.
        if (gameEnded || isForBoard && boosterAtWork.IsRunning)
        {
            if (charged) BoosterPanel.GetBoosterButton(spellKind)?.RestoreChargedBooster();
            return;
        }
        if (isForBoard && AnyBoostersActivated()) Disarm();
        chargedBooster = charged ? spellKind : SpellKind.None;
        castingBooster = true;
        switch (spellKind)
        {
            case SpellKind.TimeFreeze: BoosterTimeFreeze(); break;
            case SpellKind.Shuffle: BoosterShuffle(); break;
            case SpellKind.Joker: BoosterJoker(jokerCount); break;
            case SpellKind.Mega: BoosterMegaCandy(consume: true); break;
            case SpellKind.Killer: BoosterKillerCandy(); break;
            case SpellKind.AddMoves: BoosterAddMoves(GetRewardAmountPerCast(SpellKind.AddMoves)); break;
            case SpellKind.AddTime: BoosterAddTime(GetRewardAmountPerCast(SpellKind.AddTime)); break;
            case SpellKind.BestHint: BoosterBestHint(); break;
            default: Log.Error("Unknown booster " + EnumText.Name(spellKind)); break;
        }
        CheckBoosterTutorialAfterCast(spellKind);
    }

    public void BoosterTimeFreeze()
    {
        timerScale = 0.5f;
        OnBoosterUsed(SpellKind.TimeFreeze);
    }

    /// <summary>The way of every booster onto the board. When the level ends before the board rests, the player keeps it.</summary>
    void UseAtRest(SpellKind spell, IEnumerator effect)
    {
        if (!boosterAtWork.IsRunning) boosterAtWork = StartRoutine(Use());

        IEnumerator Use()
        {
            yield return WaitForRest();
            if (gameEnded) GiveBack(spell);
            else yield return effect;
        }
    }

    public void BoosterShuffle() => UseAtRest(SpellKind.Shuffle, ShuffleRoutine(ShuffleReason.Booster));

    // The shuffle reports its use when it ends.
    IEnumerator ShuffleRoutine(ShuffleReason reason)
    {
        Shuffle(reason);
        while (shuffling) yield return null;
    }

    public void BoosterAddTime(int seconds)
    {
        AddTime(seconds);
        adShown = false;
        OnBoosterUsed(SpellKind.AddTime);
    }

    public void BoosterAddMoves(int moves)
    {
        AddMoves(moves);
        adShown = false;
        OnBoosterUsed(SpellKind.AddMoves);
    }

    public void BoosterBestHint() => UseAtRest(SpellKind.BestHint, BestHintRoutine());

    IEnumerator BestHintRoutine()
    {
        if (!CheckPossibleMoves(forceBest: true))
        {
            GiveBack(SpellKind.BestHint);
            yield break;
        }
        OnBoosterUsed(SpellKind.BestHint);
        PulseHintNow();
    }

    /// <summary>The booster could do nothing: the player keeps it.</summary>
    void GiveBack(SpellKind spell)
    {
        castingBooster = false;
        if (chargedBooster != SpellKind.None) BoosterPanel.GetBoosterButton(spell)?.RestoreChargedBooster();
        chargedBooster = SpellKind.None;
        BoosterPanel.SetBoosterActiveState(spell, false);
        if (gameEnded) return;
        BoosterPanel.EnableAllButtons();
        tutorial!.CheckNextOnBoosterCast(spell);          // its lesson would wait for ever
    }

    public override void OnBoosterUsed(SpellKind spellKind)
    {
        int amount = chargedBooster == SpellKind.None ? 1 : 0;
        chargedBooster = SpellKind.None;
        GlobalLogic.ConsumeBoosterCount(spellKind, amount, out bool fromTemp, saveProgress: true);
        OnBoosterUsed(spellKind, fromTemp);
        castingBooster = false;
        BoosterPanel.SetBoosterActiveState(spellKind, false);
        tutorial!.CheckNextOnBoosterCast(spellKind);
        UpdateGoal();
        if (!The.config.HasFlag(Flag.Mirelglow)) BoosterPanel.ClearAllBoosters();
        The.gameEventManager.Fire(new GameEventBoosterUsed(spellKind));
        CheckPossibleMoves(forceBest: false);
    }

    public void OnBoosterUsedPublic(SpellKind spellKind) => OnBoosterUsed(spellKind);

    public void CheckBoosterTutorialAfterCast(SpellKind spellKind)
    {
        bool keepsButtons = The.config.HasFlag(Flag.Mirelglow);
        if (!keepsButtons) BoosterPanel.ClearHighlightForAllButtons();
        if (!castingBooster || !IsBoosterTutorialActive()) return;
        if (!keepsButtons) BoosterPanel.DisableAllButtons();
        tutorial!.ShowFingerForBooster(spellKind);
    }

    /// <summary>What a booster brings unless a video has paid for one before.</summary>
    public const int MovesPerBooster = 10, SecondsPerBooster = 30;
    const int MovesPerVideo = 5;

    public override int GetRewardAmountPerCast(SpellKind kind) => GetRewardAmountPerCast(kind, forVideoAds: adShown);

    /// <summary>Moves or seconds. An advertisement pays for fewer moves than rubies do.</summary>
    public override int GetRewardAmountPerCast(SpellKind kind, bool forVideoAds)
    {
        switch (kind)
        {
            case SpellKind.AddTime: return SecondsPerBooster;
            case SpellKind.AddMoves: return forVideoAds && The.config.HasFlag(Flag.Mirelglow) ? MovesPerVideo : MovesPerBooster;
            default:
                Log.Warning("GameLogic: Not handling reward amount for spell: " + EnumText.Name(kind));
                return 0;
        }
    }

    public static bool IsTutorialActive() => The.gameLogic?.tutorial.Alive() is { tutorialStep: not null };

    public static bool IsBoosterTutorialActive() =>
        The.gameLogic?.tutorial.Alive() is { tutorialStep: { } step } && The.level is { } level
        && step >= 0 && step < level.tutorial.Count && level.tutorial[step]?.tutorialKind == TutorialKind.BoosterTutorial;
}
