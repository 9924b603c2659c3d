/*
 * Finds the village's templates and pictures and makes live copies of them: map icons, resource
 * images, and the buttons, tooltips and progress bars of the interface. Building pictures are
 * loaded through Assets by the kind's name, while the rest comes from this component's fields and
 * lists. Interface parts are hung under GuiBase.UIRoot2D, which must exist by then; buttons go
 * there through CreateButton, which also sets the click action. Every Create method returns null
 * when its template is missing, so callers must check the result.
 */
using System.Numerics;

namespace Mirelglow;

public enum MapIconKind { None = 0, Question = 1, Exclamation = 2 }

[Data]
public sealed class MapIconPrefabEntry
{
    public MapIconKind iconKind;
    public SceneObject? prefab;
}

/// <summary>
/// Template and pictures of a building go by its kind's name and are read when asked for: a list of them would bring all
/// ten atlases to every map.
/// </summary>
public readonly record struct BuildingKindPrefab(BuildingKind building)
{
    string Name => EnumText.Name(building);

    /// <summary>
    /// If Name gives "mill", the template is read from "village/buildings/mill", the picture from
    /// "mill" and the site's picture from "mill-site"; a kind that changes its name needs all three
    /// assets to follow.
    /// </summary>
    public Building? prefab => Assets.Load<Building>("village/buildings/" + Name);
    public Sprite? image => Assets.Load<Sprite>(Name);
    public Sprite? site => Assets.Load<Sprite>(Name + "-site");
}

public sealed partial class GamePrefabsCitybuilder
{
    /// <summary>
    /// Gets back the values that CreateRecipeButton was given, so one handler can serve the buttons
    /// of many recipes.
    /// </summary>
    public delegate void RecipeClickHandler(BuildingKind buildingKind, BuildingProgress progress, Recipe recipe);

    /// <summary>Serves all kinds, each with its own picture.</summary>
    public BuildingConstruction? prefabConstruction;
    /// <summary>
    /// Searched from the front: of two rows with the same kind only the first counts, even if its
    /// prefab is empty.
    /// </summary>
    public List<MapIconPrefabEntry> mapIcons = [];
    public List<ResourcePrefabEntry> resourceIcons = [];
    public QuestHelperButton? prefabQuestHelperButton;
    public RecipeButton? prefabRecipeButton;
    public RecipeButtonIcon? prefabRecipeButtonIcon;
    public ProgressBarRadial? prefabProgressBarRadial;
    public SceneObject? prefabInfoTooltip;
    /// <summary>Where in the interface a harvest flies to.</summary>
    public SceneObject? uiWarehouse;

    public SceneObject? GetWarehousePosition() => uiWarehouse;
    public static string? AddCodesToText(string? text) => CitybuilderInterface.PreprocessText(text);

    public Sprite? GetImageForBuilding(BuildingKind buildingKind) => new BuildingKindPrefab(buildingKind).image;
    public Sprite? GetImageForSite(BuildingKind buildingKind) => new BuildingKindPrefab(buildingKind).site;

    /// <summary>
    /// Hands out the template itself, not a copy. A missing one is logged and still returned as
    /// null.
    /// </summary>
    public Building? GetBuilding(BuildingKind buildingKind) =>
        Required(new BuildingKindPrefab(buildingKind).prefab, "No prefab for " + buildingKind);

    /// <summary>
    /// The shared template is of use only with a site picture to show, so a kind without that
    /// picture gets null and the same error line as a missing template.
    /// </summary>
    public BuildingConstruction? GetBuildingConstruction(BuildingKind buildingKind) =>
        Required(GetImageForSite(buildingKind) != null ? prefabConstruction : null, "No prefabConstructiong for " + buildingKind);

    /// <summary>
    /// A kind with no row, or with a row that has no prefab, gives null without an error line.
    /// </summary>
    public SceneObject? CreateMapIcon(MapIconKind iconKind) =>
        mapIcons.Find(entry => entry.iconKind == iconKind)?.prefab is { } icon ? Spawn(icon) : null;

    public SceneObject? CreateResourceImage(CollectibleKind kind) =>
        resourceIcons.Find(entry => entry.resource == kind)?.prefab is { } picture
            ? Spawn(picture, null, Vector3.Zero, Quaternion.Identity)
            : null;

    public ProgressBarRadial? CreateProgressBarRadial() => InInterface(prefabProgressBarRadial);
    public SceneObject? CreateInfoTooltip() => prefabInfoTooltip != null ? AddChild(GuiBase.UIRoot2D!.Owner, prefabInfoTooltip) : null;

    public QuestHelperButton? CreateQuestHelperButton(string text, Action? onClick)
    {
        if (CreateButton(prefabQuestHelperButton, nameof(prefabQuestHelperButton), onClick) is not { } button) return null;
        button.uiLabel?.Text = AddCodesToText(text)!;
        return button;
    }

    /// <param name="useIcons">Its price as icons instead of words.</param>
    public RecipeButton? CreateRecipeButton(BuildingKind buildingKind, BuildingProgress progress,
        Recipe recipe, RecipeClickHandler? onClick,
        bool useIcons, bool useRubyRecipes)
    {
        // Null is an ordinary answer here and is not logged: the caller's list simply goes without
        // this recipe.
        if (!useRubyRecipes && recipe.IsRubyRecipe()) return null;
        // The lambda itself is never null, so CreateButton sets it even when onClick is null; a
        // click then does nothing.
        if (CreateButton(prefabRecipeButton, nameof(prefabRecipeButton),
            () => onClick?.Invoke(buildingKind, progress, recipe)) is not { } button)
            return null;
        button.uiLabelProduction?.Text = AddCodesToText(recipe.GetProductionDescription("\n"))?.Trim() ?? "";
        // Only a recipe with exactly one production, and that a ResourceSpell, shows a name. Two
        // productions, or one of another type, empty the label.
        button.uiName?.Text = recipe.GetProductions() is [ResourceSpell booster]
            ? LanguageUtils.GetUnits(1, EnumText.Name(booster.spellKind), null)
            : "";
        // With icons, the requirements label is not written and keeps the template's text. If the
        // grid or the icon template is missing, no price icons are made and nothing is logged.
        if (!useIcons) button.uiLabelRequirements?.Text = AddCodesToText(recipe.GetRequirementDescription("\n")) ?? "";
        else if (button.iconGrid is { } grid && prefabRecipeButtonIcon != null)
        {
            foreach (var (iconName, count) in recipe.GetRequirementIconsAmountSet())
                AddChild(grid.Owner, prefabRecipeButtonIcon).Show(iconName, Numbers.Write(count), isShort: false);
            grid.Reposition();
        }
        return button;
    }

    static T? CreateButton<T>(T? template, string field, Action? onClick) where T : Component
    {
        // Required logs the missing template and InInterface passes the null on, so the fault is
        // reported once and ends here.
        if (InInterface(Required(template, $"GamePrefabsCitybuilder.{field} is null")) is not { } copy) return null;
        // A copy without a Button is logged but still returned: it is shown, only without the
        // click action.
        var button = Required(copy.Get<Button>(), $"GamePrefabsCitybuilder.{field} has no UIButton");
        if (onClick != null) button?.OnClick.Set(onClick);
        return copy;
    }

    // There it gets the interface's layer, and its caller may hang it anywhere.
    static T? InInterface<T>(T? template) where T : Component => template is null ? null : AddChild(GuiBase.UIRoot2D!.Owner, template);

    /// <summary>
    /// Only reports: the value passes through unchanged and nothing is thrown, so callers still
    /// have to handle null.
    /// </summary>
    static T? Required<T>(T? found, string fault) where T : Component
    {
        if (found is null) Logger.e(LogPrefixKind.CityBuilder, fault);
        return found;
    }
}
