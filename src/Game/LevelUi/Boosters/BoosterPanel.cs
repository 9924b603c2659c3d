namespace Mirelglow;

/// <summary>The boosters below the board. Everybody else reaches their buttons through here, by booster.</summary>
public sealed class BoosterPanel : Component
{
    /// <summary>In the order of the scene. Found by themselves when none are set.</summary>
    public List<BoosterButton> boosterButtons = [];
    /// <summary>Lays the buttons out.</summary>
    public UIGridScaler? gridScaler;
    /// <summary>Says what to do while a lesson lights one of the buttons.</summary>
    public SceneObject? invitation;

    public static BoosterPanel? instance => Current<BoosterPanel>.Value;
    public static BoosterPanel? GetInstance() => instance;

    protected override void OnCreated()
    {
        Current<BoosterPanel>.Value = this;
        Sync();
    }

    protected override void OnSceneStart() => Sync();

    protected override void OnDestroyed() => Current<BoosterPanel>.Leave(this);

    /// <summary>Only limits that a level has can be stretched.</summary>
    public void PrepareButtonsAndSync()
    {
        Show(SpellKind.AddMoves, The.levelAbstract is { IsMoveLimit: true });
        Show(SpellKind.AddTime, The.levelAbstract is { IsTimeLimit: true });
        Sync();

        static void Show(SpellKind spell, bool shown)
        {
            if (shown) ShowBoosterButton(spell);
            else HideBoosterButton(spell);
        }
    }

    /// <summary>Lays out the buttons that are shown.</summary>
    public void Sync()
    {
        if (GetBoosterButtons().Count == 0)
        {
            boosterButtons = Owner.AllInChildren<BoosterButton>(inactiveToo: true);
            Log.Error("No booster buttons were set: " + Name);
        }
        if (gridScaler == null) return;
        gridScaler.SyncObjects(GetBoosterButtonsObjects());
        gridScaler.Sync();
    }

    public List<BoosterButton> GetBoosterButtons() => boosterButtons.FindAll(static button => button != null);
    public List<SceneObject> GetBoosterButtonsObjects() => GetBoosterButtons().ConvertAll(static button => button.ButtonContainer);

    public string? GetIntegrityCheckError() => gridScaler == null ? "The booster panel needs a grid scaler." : null;

    public static List<BoosterButton> GetBoosterButtonsStatic() => instance?.GetBoosterButtons() ?? [];

    public static BoosterButton? GetBoosterButton(SpellKind spell)
    {
        if (instance is not { } panel) return null;
        foreach (var button in panel.boosterButtons)
            if (button != null && button.spell == spell) return button;
        return null;
    }

    public static void Reposition() => instance?.Sync();
    public static void HideBoosterButton(SpellKind spell) => GetBoosterButton(spell)?.HideBoosterButton();
    public static void ShowBoosterButton(SpellKind spell) => GetBoosterButton(spell)?.ShowBoosterButton();

    /// <summary>The player has more or less of it now.</summary>
    public static void UpdateBoosterButton(SpellKind spell) => GetBoosterButton(spell)?.SetSpell();

    public static void UpdateBoosterButtons()
    {
        foreach (var button in GetBoosterButtonsStatic()) button.SetSpell();
    }

    /// <summary>The booster waits for its square.</summary>
    public static void SetBoosterActiveState(SpellKind spell, bool active) =>
        GetBoosterButton(spell)?.SetActiveState(active, forced: false);
    public static void SetBoosterProgress(SpellKind spell, float progress) => GetBoosterButton(spell)?.SetProgress(progress);
    public static void AnimateBoosterButton(SpellKind spell) => GetBoosterButton(spell)?.AnimateButton();

    public static void ClearHighlightForAllButtons()
    {
        foreach (var button in GetBoosterButtonsStatic()) button.SetHighlightedState(false, forced: true);
        instance?.invitation?.Active = false;
    }

    public static void ClearActiveStateForAllButtons()
    {
        foreach (var button in GetBoosterButtonsStatic()) button.SetActiveState(false, forced: true);
    }

    /// <summary>No button is lit or armed any more, and the board waits for no square.</summary>
    public static void ClearAllBoosters()
    {
        ClearHighlightForAllButtons();
        ClearActiveStateForAllButtons();
        The.gameLogicAbstract?.ClearAllBoosters();
        GameGui.HideHelpers();
    }

    /// <summary>A lesson asks for this one.</summary>
    public static void SetHighlight(SpellKind spell)
    {
        if (GetBoosterButton(spell) is not { } button)
        {
            Log.Error("No button found for tutorial:" + EnumText.Name(spell));
            return;
        }
        button.SetHighlightedState(true, forced: false);
        button.ShowBoosterButton();
        button.Enable();
        instance?.invitation?.Active = true;
    }

    public static void DisableAllExcept(SpellKind spell)
    {
        foreach (var button in GetBoosterButtonsStatic())
        {
            if (button.spell == spell) continue;
            Log.Info("Disabling: " + EnumText.Name(button.spell));
            button.Disable();
        }
        Reposition();
    }

    public static void DisableAllButtons()
    {
        foreach (var button in GetBoosterButtonsStatic()) button.Disable();
    }

    /// <summary>Not on a level that is decided.</summary>
    public static void EnableAllButtons()
    {
        if (The.gameLogic is { gameEnded: true }) return;
        foreach (var button in GetBoosterButtonsStatic()) button.Enable();
    }
}
