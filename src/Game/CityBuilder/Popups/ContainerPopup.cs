/*
 * Fills a village window from code: callers set the title, picture, description and button
 * actions, and add lines one at a time. Lines, headers and requirements all pass through AddLine,
 * which places each at y and then lowers y, so they stand in the order of the calls. The setters
 * pass over a widget that the window lacks, so a window needs only the parts it uses. A press on
 * either button runs its action and then cancels the window.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A village window: a title, a picture, words, lines stacked from the top, and two buttons.</summary>
public abstract class ContainerPopup<T> : CityBuilderPopup<T> where T : ContainerPopup<T>
{
    public const int DefaultLineHeight = 30;

    // Below this the whole column moves up with each line.
    const float LowestLine = -110, StepUp = 20, PartOfHeight = 0.7f;

    public Button? button1, button2;
    [NotStored] public Action? onButton1, onButton2;
    public LabelWidget? uiTitle, uiDescription, uiDescription2;
    public Sprite2DWidget? uiImage;
    /// <summary>Holds the lines; the window itself when none is set.</summary>
    public SceneObject? uiContainer;
    public SceneObject? uiPanel;
    /// <summary>Each line stands below the one before.</summary>
    public bool sortButtons = true;
    /// <summary>The next line's place.</summary>
    public float y = 216;

    public SceneObject? AddLine(SceneObject? line, SceneObject? parent = null) => AddLine(line, Vector3.One, parent);

    /// <summary>
    /// A null line, as when GamePrefabsCitybuilder has no instance, takes no place, and y stays. A
    /// parent that is no longer alive gives way to the container. With sortButtons, y falls by 30
    /// plus 0.7 of the sprite's scaled height: after a line at 216 with a sprite 40 high at scale
    /// 1, the next stands at 158.
    /// </summary>
    public SceneObject? AddLine(SceneObject? line, Vector3 scale, SceneObject? parent)
    {
        if (line == null) return null;
        var container = uiContainer ??= Owner;
        line.SetParent(parent.Alive() ?? container, keepWorld: false);
        line.LocalScale = scale;
        line.LocalAngles = Vector3.Zero;
        line.LocalPosition = new Vector3(0, y, 0);
        // Without sorting y does not move here, so lines share one place until something else
        // arranges them.
        if (!sortButtons) return line;
        if (line.Get<SpriteWidget>() is { } sprite) y -= scale.Y * PartOfHeight * sprite.Height;
        y -= DefaultLineHeight;
        // Lines without a sprite bring y from 216 to -114 with the eleventh, the first below -110;
        // from then on each line at scale 1 lifts the container by 20. The division needs a
        // scale.Y other than 0.
        if (y < LowestLine) container.LocalPosition += new Vector3(0, StepUp / scale.Y, 0);
        return line;
    }

    public void AddLineWithText(string translatedText, QuestInfoKind kind, bool completed) =>
        AddLine(GamePrefabsCitybuilder.instance?.CreateQuestInfoLine(translatedText, kind, completed));

    public SceneObject? AddLineWithKey([TextKey] string key, QuestInfoKind kind) =>
        AddLine(GamePrefabsCitybuilder.instance?.CreateQuestInfoLine("[arrow]" + CitybuilderInterface.GetText(key), kind, false));

    /// <summary>
    /// An empty text adds no line and takes no space, while the overload without a scale would
    /// still show its arrow.
    /// </summary>
    public SceneObject? AddLineWithKey([TextKey] string key, Vector3 scale, QuestInfoKind kind, SceneObject? parent)
    {
        string text = CitybuilderInterface.GetText(key);
        return text == "" ? null : AddLine(GamePrefabsCitybuilder.instance?.CreateQuestInfoLine(text, kind, false), scale, parent);
    }

    public SceneObject? AddHeaderWithText(string translatedText, QuestInfoKind kind, SceneObject? parent, bool completed) =>
        AddLine(GamePrefabsCitybuilder.instance?.CreateQuestInfoHeader(translatedText, kind, completed), parent);

    public SceneObject? AddHeaderWithKey([TextKey] string key, QuestInfoKind kind, SceneObject? parent, bool completed) =>
        AddHeaderWithText(CitybuilderInterface.GetText(key), kind, parent, completed);

    public void SetImage(BuildingKind kind) => SetImage(GamePrefabsCitybuilder.instance?.GetImageForBuilding(kind));
    public void SetImage(CharacterKind kind, Face face) => SetImage(GamePrefabsCitybuilder.instance?.GetImageForCharacter(kind, face));

    /// <summary>
    /// Without a sprite the former picture stays, shown or hidden as it was.
    /// </summary>
    void SetImage(Sprite? sprite)
    {
        if (uiImage == null || sprite == null) return;
        uiImage.Owner.Active = true;
        uiImage.Sprite = sprite;
    }

    public void SetTitleByKey([TextKey] string key) => SetTitleByText(CitybuilderInterface.GetText(key));
    public void SetTitleByText(string text) => Show(uiTitle, text);
    public void SetTitle(BuildingKind kind) => SetTitleByText(CitybuilderInterface.GetBuildingName(kind));
    public void SetTitle(CharacterKind kind) => SetTitleByText(CitybuilderInterface.GetCharacterName(kind));

    /// <summary>
    /// Leaves uiDescription2 as it stands; SetDescriptionByText hides it when its second text is
    /// null.
    /// </summary>
    public void SetDescriptionByKey([TextKey] string key) => Show(uiDescription, Localization.Get(key));

    public void SetDescriptionByText(string text, string? second)
    {
        Show(uiDescription, text);
        Show(uiDescription2, second);
    }

    public void SetDescription(BuildingKind kind) => SetDescriptionByText(BuildingTexts.Description(kind), null);

    public void SetDescription(CharacterKind kind) =>
        SetDescriptionByText(CitybuilderInterface.GetText($"Char{EnumText.Name(kind)}_descr"), null);

    /// <summary>
    /// Null hides the label, while an empty text leaves it active but blank.
    /// </summary>
    static void Show(LabelWidget? label, string? text)
    {
        if (label == null) return;
        label.Text = text ?? "";
        label.Owner.Active = text != null;
    }

    public void SetActionOnButton1(Action? action)
    {
        onButton1 = action;
        Bind(button1, () => onButton1);
    }

    public void SetActionOnButton2(Action? action)
    {
        onButton2 = action;
        Bind(button2, () => onButton2);
    }

    /// <summary>
    /// Takes a function and not the action itself, so a press runs what onButton1 or onButton2
    /// holds at that moment, even if it was set after the binding. With no action the press only
    /// cancels.
    /// </summary>
    void Bind(Button? button, Func<Action?> action)
    {
        if (button != null) button.OnClick.Set(() =>
        {
            if (button.State == ButtonState.Disabled) return;
            action()?.Invoke();
            Cancel();
        });
    }

    /// <summary>What the player must have to build this level of it.</summary>
    public void AddBuildingConstructionRequirements(BuildingKind kind, int level)
    {
        // An unknown building adds neither lines nor the words that nothing is required.
        if (The.buildingSetup.GetBuildingConfig(kind) is not { } building) return;
        bool asksForSomething = false;
        foreach (var need in building.GetConstructionRequirements(level) ?? [])
        {
            // A need without a description is not listed and does not count: a level that asks
            // only for ResourceStars ends with ConstructionRequiresNothing.
            if (need.GetDescription() is not { } text) continue;
            AddRequirement(need, text);
            asksForSomething = true;
        }
        if (!asksForSomething) SetDescriptionByKey("ConstructionRequiresNothing");
    }

    /// <summary>
    /// Whether the player has enough is asked once, as the line is made; the mark does not follow
    /// later changes.
    /// </summary>
    protected virtual void AddRequirement(Resource need, string text) =>
        AddLineWithText(text, QuestInfoKind.QuestInfoCondition, need.Fits(1));

    /// <summary>For a container with a grid: the line goes into that, and the container grows by it.</summary>
    protected void AddRow(SceneObject line)
    {
        // Must come first: it makes the window the container when none is set, and the line has to
        // be a child before the grid is laid out and its children are counted.
        AddLine(line);
        if (uiContainer?.Get<Grid>() is not { } rows) return;
        rows.Reposition();
        // CellHeight loses its fraction before the multiplication: 3 children at 40.5 give 120,
        // not 121.
        rows.Get<Widget>()?.Height = (int)rows.CellHeight * rows.Owner.Children.Count;
    }
}
