/*
 * Turns a recipe into a row of ingredients, a tag for stars and a note, and settles the quest. The
 * quest and recipe must be set before Init, which rebuilds the row and then lets ShowWhatIsMissing
 * choose the note. A touch on an ingredient sends its description to the same note. CheckPrice
 * tests the price and shows what is lacking, while Pay takes it.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Shows what a quest's recipe takes, says what is missing, and ends the quest when the price is paid.</summary>
public abstract class RecipePanel : QuestActions
{
    const float RowWidth = 520;

    public Ingredient? itemPrefab;
    public Grid? table;
    public LabelWidget? questLabel;
    public PriceTag? starsTag;
    public RecipeNote? note;

    [NotStored] public List<Ingredient> items = [];
    [NotStored] public ResourceStars? starsRequired;
    [NotStored] public QuestConfig? quest;
    [NotStored] public Recipe? recipe;

    public bool Fits() => recipe?.FitsRequirements(1) ?? false;
    public bool FitsRequirement(Resource resource) => recipe?.FitsRequirement(resource) ?? false;

    /// <summary>
    /// Falls below 0 when the player holds more than is asked: 5 needed and 8 held give -3. Callers
    /// therefore test for more than 0.
    /// </summary>
    int MissingStars => starsRequired == null ? 0 : starsRequired.GetCount() - ProgressLogic.GetSpendableStars();

    /// <summary>Builds the panel from its quest and recipe.</summary>
    public virtual void Init()
    {
        if (quest == null || recipe == null) return;
        // Clears the row of an earlier Init, so that calling it again doesn't double the
        // ingredients.
        foreach (var item in items) DestroyNow(item.Owner);
        items.Clear();
        var requirements = recipe.GetRequirements() ?? [];
        starsRequired = requirements.OfType<ResourceStars>().LastOrDefault();
        if (itemPrefab != null && table != null) LayOut([.. requirements.OfType<ResourceCollectable>()], itemPrefab, table);
        if (questLabel != null && OpenRecipe.FinisherOf(quest)?.GetDescription(null) is { } order)
            questLabel.Text = Localization.Get(order);
        ShowWhatIsMissing();
    }

    void LayOut(List<ResourceCollectable> ingredients, Ingredient template, Grid row)
    {
        template.Owner.Active = false;
        // Shrinks a row that is too wide but never enlarges one: five cells of 130 take 650, so
        // the scale is 520 / 650 = 0.8. With no ingredients the float division gives infinity, and
        // the scale stays 1.
        float scale = Math.Min(1, RowWidth / (row.CellWidth * ingredients.Count));
        row.Owner.LocalScale = new Vector3(scale, scale, 1);
        foreach (var ingredient in ingredients)
        {
            var item = AddChild(row.Owner, template);
            item.Show(ingredient.GetKind(), ingredient.GetCount());
            item.Touched += Describe;
            item.Owner.Active = true;
            items.Add(item);
        }
        row.Reposition();
    }

    void Describe(Ingredient item)
    {
        if (quest != null) note?.Describe(item, quest);
    }

    protected void ShowWhatIsMissing()
    {
        if (starsTag != null)
        {
            starsTag.Owner.Active = starsRequired != null;
            starsTag.Show(ProgressLogic.GetSpendableStars(), starsRequired?.GetCount() ?? 0);
        }
        // One shortage at a time: the first lacking ingredient in the row, then the stars, and the
        // invitation only when neither is short.
        if (items.Find(item => item != null && item.Missing > 0) is { } lacking) Describe(lacking);
        else if (MissingStars > 0) note?.AskForStars(MissingStars);
        else note?.Invite();
    }

    /// <summary>Whether the whole price is there. If not, the player is shown what to do about it.</summary>
    protected bool CheckPrice()
    {
        // Missing stars come before missing ingredients. The callback may run after the panel is
        // gone, hence Alive.
        if (MissingStars > 0) BuyOrEarnStarsPopup.ShowPopup(MissingStars, () => this.Alive()?.ShowWhatIsMissing());
        else if (!Fits()) Refuse();
        return Fits();
    }

    /// <summary>All that is missing shakes its head.</summary>
    public void Refuse()
    {
        ShowWhatIsMissing();
        foreach (var item in items)
            if (item != null && item.Missing > 0) Refusal.Show(item.Owner);
        if (MissingStars > 0 && starsTag != null) Refusal.Show(starsTag.Owner);
    }

    /// <summary>Takes the price and ends the quest: one save holds both.</summary>
    protected void Pay()
    {
        // Doesn't ask whether the price is held; that is for CheckPrice to answer beforehand.
        if (quest == null || recipe == null) return;
        recipe.Consume(1);
        The.questManager.FinishQuest(quest.GetQuestType());
    }
}
