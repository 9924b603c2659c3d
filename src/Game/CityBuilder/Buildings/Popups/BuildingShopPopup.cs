/*
 * Offers one button per recipe and carries out the recipe that is clicked. AddHelperButtons turns
 * ids into buttons and remembers them in offers. OnClick either makes the recipe or lists what is
 * missing, lets the manager say so, and then refreshes the booster counts and all buttons.
 */
namespace Mirelglow;

/// <summary>The workshop: boosters for elements.</summary>
public sealed class BuildingShopPopup : ContainerPopup<BuildingShopPopup>
{
    /// <summary>Prices as icons instead of words.</summary>
    public bool useRecipeIcons;
    public bool useRubyRecipes = true;
    /// <summary>How many the player has.</summary>
    public LabelWidget? killer, mega, shuffle, joker, addMoves;

    /// <summary>
    /// Keeps each button with its recipe so that OnClick can check them all again after a purchase.
    /// </summary>
    readonly List<(RecipeButton Button, Recipe Recipe)> offers = [];

    public void AddHelperButtons(BuildingKind buildingKind, BuildingProgress progress, string[] recipeIds)
    {
        SetTitle(buildingKind);
        foreach (string id in recipeIds)
        {
            if (The.buildingSetup.GetRecipe(id) is { } recipe) AddHelperButton(buildingKind, progress, recipe);
            else Logger.e(LogPrefixKind.CityBuilder, "BuildingShopPopup: unknown recipe id " + id);
        }
    }

    public void AddHelperButton(BuildingKind buildingKind, BuildingProgress progress, Recipe recipe)
    {
        var button = GamePrefabsCitybuilder.instance?.CreateRecipeButton(buildingKind, progress,
            recipe, OnClick, useRecipeIcons, useRubyRecipes);
        // Without a button the recipe is not remembered either, so offers holds only what is on
        // show.
        if (button == null) return;
        button.uiBuyLabel?.Text = Localization.Get("CraftBooster");
        AddRow(button.Owner);
        button.ShowWhatFits(recipe);
        offers.Add((button, recipe));
        GetSpellCount();
    }

    /// <summary>
    /// Writes the current counts into the labels; a template may leave any of them out.
    /// </summary>
    public void GetSpellCount()
    {
        Show(killer, SpellKind.Killer);
        Show(joker, SpellKind.Joker);
        Show(shuffle, SpellKind.Shuffle);
        Show(mega, SpellKind.Mega);
        Show(addMoves, SpellKind.AddMoves);

        static void Show(LabelWidget? label, SpellKind booster) => label?.Text = Numbers.Write(GlobalLogic.GetBoosterCount(booster));
    }

    public void OnClick(BuildingKind buildingKind, BuildingProgress progress, Recipe recipe)
    {
        Logger.d(LogPrefixKind.CityBuilder, "AddHelperButtons: order recipe " + recipe);
        // When something is missing, only the requirements that don't fit are listed, not the
        // whole price.
        string answer = recipe.FitsRequirements(1) ? Make(recipe)
            : Listing(CitybuilderInterface.GetText("RecipeRequirementsNotFit"), recipe.GetRequirements()!.Where(need => !need.Fits(1)));
        // The recipe has already been made by now, so the purchase stands even if no quote popup
        // opens.
        if (CharacterQuotePopup.ShowPopup(onClose: null) is { } quote)
        {
            quote.SetImage(CharacterKind.Manager, Face.None);
            quote.SetTitle(CharacterKind.Manager);
            quote.SetDescriptionByText(answer, null);
        }
        GetSpellCount();
        // One purchase can make others too dear: with 25 earth and 25 air, a shuffle takes both,
        // and the joker, which needs them too, no longer fits.
        foreach (var (button, offered) in offers) button.ShowWhatFits(offered);
    }

    /// <summary>
    /// Expects that the caller has checked the requirements, since it takes the price without
    /// asking again. The price goes first, then the product is given.
    /// </summary>
    static string Make(Recipe recipe)
    {
        recipe.Consume(1);
        recipe.Produce(1);
        SoundUtils.PlaySound(Assets.Load<AudioClip>("village-crafted"));
        return Listing(CitybuilderInterface.GetText("RecipeProduce"), recipe.GetProductions() ?? []);
    }

    /// <summary>
    /// Puts the heading on the first line and each resource on a line of its own.
    /// </summary>
    static string Listing(string head, IEnumerable<Resource> resources) =>
        string.Join('\n', resources.Select(resource => CitybuilderInterface.PreprocessText(resource.GetDescription())).Prepend(head));
}
