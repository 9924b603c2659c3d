namespace Mirelglow;

/// <summary>What the rest of the game may do in the village.</summary>
public static partial class CitybuilderInterface
{
    public delegate void OnChangeBlueprintCountHandler(int count);

    sealed class Events
    {
        public OnChangeBlueprintCountHandler? ChangeBlueprintCount;
    }

    public static event OnChangeBlueprintCountHandler OnChangeBlueprintCount
    {
        add => Host.Current.State<Events>().ChangeBlueprintCount += value;
        remove => Host.Current.State<Events>().ChangeBlueprintCount -= value;
    }

    public static int GetCollectibleCount(CollectibleKind kind)
    {
        if (The.progress is { } progress) return progress.GetCollectiblesCount(kind);
        Log.Error("Possible NULLReference The.progress is null while  GetCollectibleCount");
        return 0;
    }

    /// <summary>Gives as much as the store has room for, or takes when the amount is negative, and saves at once.</summary>
    public static void AddCollectible(CollectibleKind collectibleKind, int amount)
    {
        if (amount == 0) return;
        // A store that is more than full takes nothing in, but keeps what it has.
        if (amount > 0) amount = Math.Max(0, The.buildingManager.CorrectResourceAmount(collectibleKind, amount));
        if (amount < 0) Ui.SettleClick();
        The.progress?.AddCollectible(collectibleKind, amount);
        RefreshResources(collectibleKind, amount);
    }

    /// <summary>Tells all that show or wait for this collectible to look again.</summary>
    public static void RefreshResources(CollectibleKind collectibleKind, int amount)
    {
        The.gameEventManager.Fire(new GameEventCollectiblesAmountChanged(collectibleKind));
        Saves.SaveProgress();
    }

    /// <summary>Gives, or takes when the amount is negative, and saves at once.</summary>
    public static void AddBooster(SpellKind spell, int amount)
    {
        if (amount < 0) GlobalLogic.ConsumeBoosterCount(spell, -amount, out _, saveProgress: false);
        else GlobalLogic.AddBoosterCount(spell, amount, saveProgress: false);
        Saves.SaveProgress();
    }

    public static int GetBoosterCount(SpellKind spell) => GlobalLogic.GetBoosterCount(spell);

    public static bool AddRubies(int amount, TransactionType transactionType)
    {
        if (amount <= 0) return amount == 0;
        Wealth.Add(WealthType.RUBIES, amount, transactionType);
        GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Process");
        return true;
    }

    /// <summary>False when the player is short of them.</summary>
    public static bool ConsumeRubies(int amount, TransactionType transactionType)
    {
        if (amount < 1) return false;
        bool isPaid = Wealth.Consume(WealthType.RUBIES, amount, transactionType);
        GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Process");
        return isPaid;
    }

    public static int GetRubyCount() => Wealth.Get(WealthType.RUBIES);

    public static int GetBlueprint()
    {
        if (The.progress is { } progress) return progress.citybuilderProgress.blueprintCount;
        Logger.LogError("CitybuilderInterface.GetBlueprint: no progress");
        return 0;
    }

    public static void AddBlueprint(int count)
    {
        if (count < 0) Logger.LogError("CitybuilderInterface.AddBlueprint: count must be >= 0");
        else IncBlueprint(count);
    }

    /// <summary>Also those that the player doesn't have: the caller asks first.</summary>
    public static void RemoveBlueprint(int count)
    {
        if (count < 0) Logger.LogError("CitybuilderInterface.RemoveBlueprint: count must be >= 0");
        else IncBlueprint(-count);
    }

    /// <summary>Blueprints go into the next save, together with the win or the building that moved them.</summary>
    public static void IncBlueprint(int inc)
    {
        if (The.progress?.citybuilderProgress is not { } village) return;
        village.blueprintCount += inc;
        Host.Current.State<Events>().ChangeBlueprintCount?.Invoke(village.blueprintCount);
    }
}
