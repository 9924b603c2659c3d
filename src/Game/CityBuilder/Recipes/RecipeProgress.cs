/*
 * Runs one recipe in a building, from its start to the collection of its products. A progress made
 * with an id starts in Production; Update moves it to ProductionDone when its time is up and has
 * the subclass tell the building. ApplyProduction then collects and starts the next cycle, or
 * takes a share of a running one. Produce, in the subclasses, decides what is paid and given. A
 * cycle that is due can be collected only after Update has marked it.
 */
namespace Mirelglow;

public enum RecipeStateKind { None = 0, Production = 21, ProductionDone = 22 }

/// <summary>A recipe that a building produces.</summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract class RecipeProgress : IRecord
{
    [Json] public string? id;
    [Json] public RecipeStateKind state;
    /// <summary>Unix seconds: when the present cycle began and when it is due.</summary>
    [Json] public int lastProductionTime, nextProductionTime;

    /// <summary>
    /// Without an id nothing starts: the state stays None and both times 0. With one, the id must
    /// be set before the due time is worked out, since GetConfig finds the recipe by it.
    /// </summary>
    protected RecipeProgress(string? id = null)
    {
        if (id == null) return;
        this.id = id;
        state = RecipeStateKind.Production;
        lastProductionTime = Utils.GetUnixTime();
        UpdateNextProductionTime();
    }

    public Recipe? GetConfig() => The.buildingSetup.GetRecipe(id);

    /// <summary>The seconds that are left.</summary>
    public int productionTime => Utils.GetSecondsLeft(lastProductionTime, nextProductionTime - lastProductionTime);
    /// <summary>
    /// The part of the cycle that is done: 450 seconds left of 600 give 100 - 450 / 6 = 25. A span
    /// of 0 would divide by zero, so callers first check that there are seconds left.
    /// </summary>
    double Percent => 100 - productionTime / ((nextProductionTime - lastProductionTime) / 100.0);

    /// <summary>
    /// Counts from now and not from lastProductionTime, so callers set that to now first. An
    /// unknown recipe leaves the old due time.
    /// </summary>
    public void UpdateNextProductionTime()
    {
        if (GetConfig() is { } recipe) nextProductionTime = Utils.GetUnixTime() + recipe.GetProductionTime();
    }

    public void GotoState(RecipeStateKind newState) => state = newState;

    public abstract void OnProductionDone(BuildingProgress building, int now);

    /// <summary>False when nothing came of it.</summary>
    public abstract bool Produce(BuildingProgress building, Recipe recipe, float count);

    /// <summary>
    /// The state changes before OnProductionDone is called, so later updates return at once and the
    /// building is told once for each cycle.
    /// </summary>
    public void Update(BuildingProgress building)
    {
        if (state != RecipeStateKind.Production || productionTime > 0) return;
        state = RecipeStateKind.ProductionDone;
        OnProductionDone(building, Utils.GetUnixTime());
    }

    /// <summary>Collects the cycle that is due, or the part that is done of a running one.</summary>
    public bool ApplyProduction(BuildingProgress building)
    {
        if (GetConfig() is not { } recipe) return false;
        if (state == RecipeStateKind.Production) return CollectEarly(building, recipe);
        // Any state but these two counts as success with nothing to collect.
        return state != RecipeStateKind.ProductionDone || CollectDue(building, recipe);
    }

    // A building that needs no tap has gone on by its schedule; the others stood still until now, and keep what there is no room for.
    bool CollectDue(BuildingProgress building, Recipe recipe)
    {
        bool isAutomatic = building.GetConfig()?.automaticProduction ?? false;
        // Asked before anything changes, so with a full store the recipe stays in ProductionDone
        // and can be collected later.
        if (!isAutomatic && !recipe.CanBeGiven(1))
        {
            building.GetSlot()?.ShowTooltip(Localization.Get("StoreIsFull"), CollectibleKind.None, 0);
            return false;
        }
        int time = recipe.GetProductionTime(), now = Utils.GetUnixTime();
        // With a time of 600, a start at 1000 and now at 2500, 1500 / 600 gives 2 cycles; the
        // start moves to 2200 and the due time to 2800, which keeps the 300 seconds already run.
        // At least one cycle is collected, and a time of 0 does not reach the division.
        int cycles = isAutomatic && time != 0 ? Math.Max(1, (now - lastProductionTime) / time) : 1;
        lastProductionTime = isAutomatic ? Math.Min(now, lastProductionTime + cycles * time) : now;
        nextProductionTime = lastProductionTime + time;
        // All cycles go as one amount. The result is not read: the next cycle begins even if
        // nothing was given.
        Produce(building, recipe, cycles);
        state = RecipeStateKind.Production;
        return true;
    }

    bool CollectEarly(BuildingProgress building, Recipe recipe)
    {
        // Produce stands last because it already pays and gives. A refusal leaves the cycle
        // running as it was. At 25 percent, a product of 10 ResourcePieces yields 2, and a
        // requirement of 10 costs 3.
        if (productionTime < 2 || Percent <= 1 || !Produce(building, recipe, (float)(Percent * 0.01f))) return false;
        lastProductionTime = Utils.GetUnixTime();
        UpdateNextProductionTime();
        ShowProgress(building.slotId);
        return true;
    }

    public virtual void ShowProgress(int slotId)
    {
        if (The.buildingManager.GetSlot(slotId) is not { } slot) return;
        var products = GetConfig()?.GetProductions();
        if (state == RecipeStateKind.ProductionDone)
        {
            // GetProductions gives null and not an empty array, so a first product exists whenever
            // products does.
            slot.ShowProgressGathering(100, products?[0].GetCount() ?? 0);
            slot.ShowProgressString(CitybuilderInterface.GetText("ProgressReady"));
        }
        else if (productionTime > 0)
            slot.ShowProgressGathering((float)Percent, products is [var only] ? (int)Math.Floor(Percent * 0.01f * only.GetCount()) : 0);
    }

    public override string ToString() => $"{GetType().Name}: {GetConfig()}";
}

/// <summary>Begins anew after each cycle.</summary>
public sealed class RecipeProgressRegular : RecipeProgress
{
    public RecipeProgressRegular() { }
    public RecipeProgressRegular(string id) : base(id) { }

    public override void OnProductionDone(BuildingProgress building, int now) =>
        building.GotoState(BuildingStateKind.RegularProductionDone);

    /// <summary>
    /// Both sides are tested before either is touched, so it is the whole trade or nothing. The
    /// price is taken here, at collection, and not when the cycle began.
    /// </summary>
    public override bool Produce(BuildingProgress building, Recipe recipe, float count)
    {
        if (!recipe.FitsRequirements(count) || !recipe.CanBeGiven(count)) return false;
        recipe.Consume(count);
        recipe.Produce(count);
        return true;
    }
}

/// <summary>Runs once, for a condition of a quest. It was paid for when it began.</summary>
public sealed class RecipeProgressForQuest : RecipeProgress
{
    [Json] public EQuestType questType;
    /// <summary>The condition's place in its quest.</summary>
    [Json] public int index;

    public RecipeProgressForQuest() { }

    public RecipeProgressForQuest(string id, EQuestType questType, int index) : base(id)
    {
        this.questType = questType;
        this.index = index;
    }

    public override void OnProductionDone(BuildingProgress building, int now) => building.GotoState(BuildingStateKind.ProductionDone);

    /// <summary>
    /// The count is ignored: the products come once. The progress removes itself from
    /// building.productions, so a caller that walks that list needs a copy.
    /// </summary>
    public override bool Produce(BuildingProgress building, Recipe recipe, float count)
    {
        building.productions?.Remove(this);
        // The condition hands the products over itself. Without one the player gets them all the same.
        if (FindCondition() is { } condition) condition.OnFinishProduction();
        else recipe.Produce(1);
        return true;
    }

    /// <summary>
    /// Checks the index against the quest's progress, then takes the condition from its config. It
    /// is also null when the config has no such place or another kind of condition there; Produce
    /// then gives the products itself.
    /// </summary>
    QuestConditionProduce? FindCondition()
    {
        if (The.questManager.GetQuestProgress(questType) is not { } quest)
            Logger.w(LogPrefixKind.CityBuilder, $"{this} has outlived its quest {questType}");
        else if (index < 0 || index >= quest.conditions.Count)
            Logger.e(LogPrefixKind.CityBuilder, $"OutOfBounds quest condition index for {questType}: {index}");
        else
            return quest.GetConfig()?.conditions.ElementAtOrDefault(index) as QuestConditionProduce;
        return null;
    }
}
