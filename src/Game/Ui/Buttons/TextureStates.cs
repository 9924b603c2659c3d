/*
 * Swaps the picture, colour and label style of a widget when its state changes. On creation
 * UpdateDics finds the widgets and sorts the looks into one table per kind of widget, and SetState
 * then paints the starting state. SetState reads only these tables, so added entries or changed
 * sprite names need UpdateDics and another SetState before they show. One kind of widget is
 * painted per call: texture first, then 2D sprite, then atlas sprite, whichever first has both a
 * widget and an entry for the state.
 */
namespace Mirelglow;

/// <summary>
/// The order counts: a look whose state is already taken gets the lowest value that is free.
/// </summary>
public enum WidgetState { Normal = 0, Hover = 1, Pressed = 2, Disabled = 3, Active = 4, Passive = 5 }

[Data]
public sealed class TextureColorState
{
    public Texture? texture;
    public Color color = Color.White;
    public WidgetState state;
}

[Data]
public sealed class Sprite2DColorState
{
    public Sprite? sprite;
    public Color color = Color.White;
    public WidgetState state;
}

public sealed record SpriteNameColorState(string spriteName, Color color);

/// <summary>Gives a widget another picture and colour in each state, and the labels below it another style.</summary>
public sealed class TextureStates : Component
{
    public List<TextureColorState> statesList = [];
    public List<Sprite2DColorState>? spriteStatesList = [];
    public WidgetState state;

    /// <summary>Sprites of the atlas; an empty one is looked for by the first name and the state, such as "card__hover".</summary>
    public string spriteName = "", spriteNameHover = "", spriteNamePressed = "", spriteNameDisabled = "";
    /// <summary>
    /// Used for atlas sprites only; the entries of the two lists carry their own colours.
    /// </summary>
    public Color NormalColor = Color.White, HoverColor = Color.White, PressedColor = Color.White, DisabledColor = Color.White;
    /// <summary>Labels whose style the others take.</summary>
    public LabelWidget? NormalLabelSample, HoverLabelSample, PressedLabelSample, DisabledLabelSample;
    /// <summary>The widget takes each picture's own size.</summary>
    public bool pixelPerfect = true;

    public TextureWidget? texture;
    public Sprite2DWidget? sprite2D;
    public SpriteWidget? sprite;
    public List<LabelWidget> labelList = [];

    readonly Dictionary<WidgetState, TextureColorState> statesTextureDics = [];
    readonly Dictionary<WidgetState, Sprite2DColorState> statesSprite2DDics = [];
    readonly Dictionary<WidgetState, SpriteNameColorState> statesSpriteDics = [];

    protected override void OnCreated()
    {
        UpdateDics();
        // Unchecked, because the field already holds this state and a checked call would return
        // before painting anything.
        SetState(state, false);
    }

    public void UpdateDics()
    {
        texture ??= Get<TextureWidget>();
        sprite2D ??= Get<Sprite2DWidget>();
        sprite ??= Get<SpriteWidget>();
        // Children are searched only while the list is empty, so labels named beforehand stay the
        // only ones.
        if (labelList.Count == 0) Owner.AllInChildren(labelList);
        statesTextureDics.Clear();
        statesSprite2DDics.Clear();
        statesSpriteDics.Clear();
        foreach (var look in statesList)
        {
            // Writes the new state back into the entry. Two entries that both say Normal become
            // Normal and Hover, or Normal and Pressed if a third entry already says Hover. With
            // all six states in use, a seventh entry keeps its state, TryAdd refuses it and the
            // first holder stays.
            look.state = Free(statesTextureDics.ContainsKey(look.state), look.state, statesList.Select(other => other.state));
            if (!statesTextureDics.TryAdd(look.state, look)) Log.Warning("No other states found :(");
        }
        if (spriteStatesList == null) return;
        foreach (var look in spriteStatesList)
        {
            look.state = Free(statesSprite2DDics.ContainsKey(look.state), look.state, spriteStatesList.Select(other => other.state));
            if (!statesSprite2DDics.TryAdd(look.state, look)) Log.Warning("No other states found :(");
        }
        if (sprite == null || spriteName == "") return;
        SpriteNameColorState normal = new(spriteName, NormalColor), hover = new(Named(spriteNameHover, "__hover"), HoverColor);
        SpriteNameColorState pressed = new(Named(spriteNamePressed, "__pressed"), PressedColor);
        (statesSpriteDics[WidgetState.Normal], statesSpriteDics[WidgetState.Disabled]) =
            (normal, new(Named(spriteNameDisabled, "__disabled"), DisabledColor));
        // Active shares the hover look and Passive the pressed one, so all six states have an
        // entry; SetLabelStyle pairs them the same way.
        statesSpriteDics[WidgetState.Hover] = statesSpriteDics[WidgetState.Active] = hover;
        statesSpriteDics[WidgetState.Pressed] = statesSpriteDics[WidgetState.Passive] = pressed;
    }

    string Named(string name, string ending)
    {
        string wanted = name != "" ? name : spriteName + ending;
        // A name the atlas lacks falls back to the first name: with "card" but no "card__hover",
        // hovering can change only the colour.
        return UIUtils.SpriteExists(sprite, wanted) ? wanted : spriteName;
    }

    static WidgetState Free(bool isTaken, WidgetState current, IEnumerable<WidgetState> used) =>
        isTaken ? GetNewState(current, used) : current;

    /// <summary>The first state that nobody uses, else the present one.</summary>
    static WidgetState GetNewState(WidgetState current, IEnumerable<WidgetState> used)
    {
        foreach (var candidate in Enum.GetValues<WidgetState>())
            if (!used.Contains(candidate)) return candidate;
        return current;
    }

    public Texture? GetStateTexture(WidgetState state) => statesTextureDics.GetValueOrDefault(state)?.texture;
    public Sprite? GetStateSprite2D(WidgetState state) => statesSprite2DDics.GetValueOrDefault(state)?.sprite;
    public string? GetStateSpriteName(WidgetState state) => statesSpriteDics.GetValueOrDefault(state)?.spriteName;

    /// <param name="check">Leaves everything as it is when the state is shown already.</param>
    /// <returns>Whether a label took another style, or nothing had to change.</returns>
    public bool SetState(WidgetState newState, bool check)
    {
        if (check && newState == state) return true;
        if (texture != null && statesTextureDics.TryGetValue(newState, out var picture))
        {
            texture.Texture = picture.texture;
            Finish(texture, picture.color);
        }
        else if (sprite2D != null && statesSprite2DDics.TryGetValue(newState, out var image))
        {
            sprite2D.Sprite = image.sprite;
            Finish(sprite2D, image.color);
        }
        else if (sprite != null && statesSpriteDics.TryGetValue(newState, out var named))
        {
            sprite.SpriteName = named.spriteName;
            Finish(sprite, named.color);
        }
        else Log.Warning($"Trtying to set not existing state for {Name}: {newState}");
        // Recorded even when no picture was found, so a checked call for the same state returns
        // true at once and does not warn again.
        state = newState;
        return SetLabelStyle(newState);
    }

    /// <summary>
    /// Called after the new picture is in place, because the natural size depends on it.
    /// </summary>
    void Finish(Widget widget, Color color)
    {
        widget.Color = color;
        if (pixelPerfect) widget.TakeNaturalSize();
    }

    public bool SetLabelStyle(WidgetState newState)
    {
        var sample = newState switch
        {
            WidgetState.Normal => NormalLabelSample,
            WidgetState.Hover or WidgetState.Active => HoverLabelSample,
            WidgetState.Pressed or WidgetState.Passive => PressedLabelSample,
            _ => DisabledLabelSample,
        };
        // Without a sample the labels keep the style they had, and SetState returns false though
        // the picture may have changed.
        if (sample == null) return false;
        bool took = false;
        foreach (var label in labelList)
        {
            if (label == null) continue;
            label.CopyStyle(sample);
            took = true;
        }
        return took;
    }
}
