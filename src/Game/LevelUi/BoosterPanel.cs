namespace Mirelglow;

/// <summary>The boosters below the board.</summary>
public class BoosterPanel : Component
{
    public static void UpdateBoosterButtons() { }
    public static void UpdateBoosterButton(SpellKind spell) { }
    public static void DisableAllButtons() { }
    public static void EnableAllButtons() { }
    public static void ClearHighlightForAllButtons() { }
    /// <summary>No button is lit or armed any more, and the board waits for no square.</summary>
    public static void ClearAllBoosters() => The.gameLogicAbstract?.ClearAllBoosters();
    public static void SetBoosterActiveState(SpellKind spell, bool active) { }
    public static BoosterButton? GetBoosterButton(SpellKind spell) => null;
}
