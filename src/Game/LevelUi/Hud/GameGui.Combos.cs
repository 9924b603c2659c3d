/*
 * Mirrors the board's combo count in one of three label lists and hides them when the chain is
 * over. Refresh calls ProcessCombos, which either hands one list to ProcessComboStage or starts
 * the hiding, at once or after a fade. A delayed hide is a pending HideCombos call that a new
 * chain has to cancel. OnFixedStep works apart from this and jitters the labels by an amount that
 * grows with the combo.
 */
using System.Numerics;

namespace Mirelglow;

// The number of matches in one chain: the longer the chain, the wilder the number.
public sealed partial class GameGui
{
    const int MidComboLimit = 10, HighComboLimit = 20;
    const float HideDelay = 0.1f, FadeSeconds = 0.4f;
    const float MaxShake = 2, ShakePerCombo = 0.1f;

    /// <summary>The number stands alone, without an "X" before it.</summary>
    public bool useCombosLabel = true;
    /// <summary>The labels fade out instead of vanishing.</summary>
    public bool useCombosAnimations;
    public bool useCombosPanelAnimator;
    [NotStored] public Animator? combosPanelAnimator;
    public SceneObject? CombosPanel;
    /// <summary>Three levels of excitement; the labels of one show the same text.</summary>
    public List<LabelWidget> Combos = [], CombosMid = [], CombosHigh = [];

    bool shakes;

    /// <summary>
    /// OnSceneStart writes the result back to useCombosPanelAnimator, so a panel without an
    /// Animator that has a Setup turns the option off.
    /// </summary>
    public bool ComboPanelAnimatorCheck()
    {
        if (CombosPanel.Alive()?.Get<Animator>() is { Setup: not null } animator)
        {
            combosPanelAnimator = animator;
            return true;
        }
        Log.Error($"useCombosPanelAnimator is activated in {Name}. "
            + $"Please, setup animator for {CombosPanel.Alive()?.Name} object. Animators controller should contain bool parametr.");
        return false;
    }

    public void ProcessCombos()
    {
        if (Combos.Count == 0) return;
        int combo = The.gameLogic is { gameEnded: false } board ? board.ComboCount : 0;
        if (combo >= 2 && CombosPanel != null)
        {
            // A hide still pending from the chain before would switch off the labels that are
            // shown now.
            CancelCalls(HideCombos);
            if (useCombosPanelAnimator) ComboPanelAnimator(true);
            // 2 to 9 take the first list, 10 to 19 the second, 20 and more the third.
            var labels = combo < MidComboLimit ? Combos : combo < HighComboLimit ? CombosMid : CombosHigh;
            ProcessComboStage(labels, useCombosLabel ? $"{combo}" : $"[sub]X[/sub]{combo}");
        }
        else if (!useCombosAnimations)
        {
            if (useCombosPanelAnimator) ComboPanelAnimator(false);
            HideCombos();
        }
        else if (IsShown(Combos) || IsShown(CombosMid) || IsShown(CombosHigh))
        {
            if (useCombosPanelAnimator) ComboPanelAnimator(false);
            FadeCombos();
        }
        else
        {
            CallLater(HideCombos, HideDelay);
        }
    }

    static bool IsShown(List<LabelWidget> tier) => tier.Count > 0 && tier[0].Owner.Active;

    public void ProcessComboStage(List<LabelWidget> tier, string comboText)
    {
        if (tier.Count == 0) return;
        if (!IsShown(tier))
        {
            SetShown(Combos, tier == Combos);
            SetShown(CombosMid, tier == CombosMid);
            SetShown(CombosHigh, tier == CombosHigh);
        }
        // Has to follow the switching above, because SetFading passes over inactive labels.
        SetFading(tier, false);                                        // the chain before has faded them, or still does
        // Compared before the loop, which overwrites tier[0]; a refresh with the same number plays
        // no ghost.
        bool isNew = tier[0].Text != comboText;
        foreach (var label in tier)
        {
            if (isNew) UIUtils.AnimateGhost(label.Owner);
            label.Text = comboText;
        }
    }

    static void SetShown(List<LabelWidget> tier, bool shown)
    {
        foreach (var label in tier) label.Owner.Active = shown;
    }

    public void FadeCombos()
    {
        SetFading(Combos, true);
        SetFading(CombosMid, true);
        SetFading(CombosHigh, true);
        CallLater(HideCombos, FadeSeconds);
    }

    static void SetFading(List<LabelWidget> tier, bool fades)
    {
        foreach (var label in tier)
            if (label.Owner.Active) label.Get<Animator>()?.SetBool("hide", fades);
    }

    public void HideCombos()
    {
        SetShown(Combos, false);
        SetShown(CombosMid, false);
        SetShown(CombosHigh, false);
    }

    public void ComboPanelAnimator(bool counterIsActive) => combosPanelAnimator.Alive()?.SetBool("ComboIsActive", counterIsActive);

    protected override void OnFixedStep()
    {
        if (Combos.Count == 0 || CombosPanel == null) return;
        // A combo of 5 gives 0.5; from 20 on it stays at 2.
        float amplitude = Math.Min(MaxShake, (The.gameLogic?.ComboCount ?? 0) * ShakePerCombo);
        // When the amplitude drops to 0, shakes lets one more step through, which puts the labels
        // back at x and y 0; later steps stop here.
        if (amplitude == 0 && !shakes) return;
        shakes = amplitude > 0;
        var place = new Vector3(Shake(amplitude), Shake(amplitude), Combos[0].Owner.LocalPosition.Z);
        Put(Combos, place);
        Put(CombosMid, place);
        Put(CombosHigh, place);
    }

    /// <summary>
    /// Spreads a draw from 0 to 1 over -amplitude to amplitude: with amplitude 2, a draw of 0.25
    /// gives -1.
    /// </summary>
    static float Shake(float amplitude) => amplitude * Rng.Effects.Range(0f, 1f) * 2 - amplitude;

    static void Put(List<LabelWidget> tier, Vector3 place)
    {
        foreach (var label in tier) label.Owner.LocalPosition = place;
    }
}
