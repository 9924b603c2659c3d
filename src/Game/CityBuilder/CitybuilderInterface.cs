namespace Mirelglow;

/// <summary>What the rest of the game may do in the village.</summary>
public static class CitybuilderInterface
{
    public static int GetCollectibleCount(CollectibleKind kind)
    {
        if (The.progress is { } progress) return progress.GetCollectiblesCount(kind);
        Log.Error("Possible NULLReference The.progress is null while  GetCollectibleCount");
        return 0;
    }

    /// <summary>Gives, or takes when the amount is negative, and saves at once.</summary>
    public static void AddCollectible(CollectibleKind collectibleKind, int amount)
    {
        if (amount == 0) return;
        The.progress?.AddCollectible(collectibleKind, amount);
        RefreshResources(collectibleKind, amount);
    }

    /// <summary>Tells all that show or wait for this collectible to look again.</summary>
    public static void RefreshResources(CollectibleKind collectibleKind, int amount)
    {
        The.gameEventManager.Fire(new GameEventCollectiblesAmountChanged(collectibleKind));
        CitybuilderSaver.SaveProgress(forced: true);
    }

    /// <summary>Gives, or takes when the amount is negative, and saves at once.</summary>
    public static void AddBooster(SpellKind spell, int amount)
    {
        if (amount < 0) GlobalLogic.ConsumeBoosterCount(spell, -amount, out _, saveProgress: false);
        else GlobalLogic.AddBoosterCount(spell, amount, saveProgress: false);
        CitybuilderSaver.SaveProgress(forced: true);
    }

    public static bool AddRubies(int amount, TransactionType transactionType)
    {
        if (amount <= 0) return amount == 0;
        Wealth.Add(WealthType.RUBIES, amount, transactionType);
        GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Process");
        return true;
    }

    public static void IncBlueprint(int inc)
    {
        if (The.progress is { } progress) progress.citybuilderProgress.blueprintCount += inc;
    }

    /// <summary>The key itself where its text is only a dash.</summary>
    public static string GetText(string textId) => Localization.Get(textId) is var text && text == "-" ? textId : text;
}
