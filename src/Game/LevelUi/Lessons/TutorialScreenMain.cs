/*
 * Shows one lesson by turning the scene objects of its tabs on and off. ShowPopup asks the base
 * class for a template that has the lesson, then SetTutorialKind goes through ShowTabs, which
 * lights the matching tabs and hides the others. SetColorKind only stores the colour;
 * EnableTutorial applies it when a tab is shown, so the colour has to be set before the lesson is
 * chosen.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>The picture and words of one lesson; for booster lessons also of one booster.</summary>
[Data]
public sealed class TutorialScreenTab
{
    public TutorialKind kind;
    public SpellKind spellKind;
    public SceneObject? go;
}

/// <summary>This game's screen: one tab for each lesson.</summary>
public sealed class TutorialScreenMain : TutorialScreen
{
    public List<TutorialScreenTab> tutorialTabs = [];
    public ColorKind colorKind = ColorKind.Green0;

    public static bool ShowPopup(TutorialKind tutorialKind, Vector2 offset, Action? onClose, ColorKind colorKind, SpellKind spellKind) =>
        Show(template => template.HasTutorialKind(tutorialKind, spellKind),
            screen => screen.SetTutorialKind(tutorialKind, spellKind), offset, onClose, colorKind);

    public override bool HasTutorialKind(TutorialKind kind) => tutorialTabs.Exists(tab => tab.kind == kind && tab.go != null);

    /// <summary>
    /// Accepts a plain tab of the same kind as well, matching the fallback in SetTutorialKind.
    /// </summary>
    public override bool HasTutorialKind(TutorialKind kind, SpellKind spell) =>
        tutorialTabs.Exists(tab => tab.kind == kind && tab.spellKind == spell && tab.go != null) || HasTutorialKind(kind);

    public override void SetColorKind(ColorKind newColorKind)
    {
        Log.Info("Setting color for tutorial1: " + (int)newColorKind);
        colorKind = newColorKind;
    }

    public override void SetTutorialKind(TutorialKind kind) => ShowTabs(tab => tab.kind == kind);

    public override void SetTutorialKind(TutorialKind kind, SpellKind spell)
    {
        if (!ShowTabs(tab => tab.kind == kind && tab.spellKind == spell)) SetTutorialKind(kind);
    }

    /// <summary>
    /// Returns false when no live picture matched; by then all live ones are hidden, and the caller
    /// can try a wider match.
    /// </summary>
    bool ShowTabs(Predicate<TutorialScreenTab> isAsked)
    {
        bool any = false;
        foreach (var tab in tutorialTabs)
        {
            // Skipped before the test, so a tab without a live picture never counts as shown.
            if (tab.go.Alive() is not { } picture) continue;
            if (!isAsked(tab)) picture.Active = false;
            else
            {
                any = true;
                EnableTutorial(picture);
            }
        }
        return any;
    }

    /// <summary>Shows a lesson in the colour of its level's candies.</summary>
    public void EnableTutorial(SceneObject picture)
    {
        picture.Active = true;
        // None keeps the colours the picture already has.
        if (colorKind != ColorKind.None) picture.Get<CandySpriteSet>()?.SetColor(colorKind);
    }

    /// <summary>
    /// Null means the check passed. Only the last Match3Vertical tab is examined.
    /// </summary>
    public string? GetIntegrityCheckError() =>
        tutorialTabs.FindLast(static tab => tab.kind == TutorialKind.Match3Vertical)?.go.Alive()?.Get<CandySpriteSet>() != null ? null
            : "Tutorial must have CandySpriteSet for working propertly. Reimport this popup from template";
}
