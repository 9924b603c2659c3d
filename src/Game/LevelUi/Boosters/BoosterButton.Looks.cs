/*
 * SetSpell picks one of four looks from the board's need and the player's count: hidden, closed,
 * empty with a price, or owned with a number. BoosterPanel runs it again for refreshes, so the
 * looks must bear being applied repeatedly; isCharged keeps the charging animation from replaying
 * each time. The charge gauges are fed separately, through SetProgress.
 */
using System.Numerics;

namespace Mirelglow;

// What a button shows of its booster.
public partial class BoosterButton
{
    /// <summary>Reads again what the player has.</summary>
    public virtual void SetSpell()
    {
        // The need for a rare booster depends on owning one, so a remembered answer would keep the
        // button hidden after the player gets the first.
        if (isRare) neededInLevel = null;
        bool isNeeded = IsSpellNeededInLevel(spell), isNeededNow = IsSpellNeededNow(spell);
        int count = GetSpellCount();
        countLabel?.Owner.Active = isNeeded && isNeededNow && (count != 0 || showZeroText);
        if (!isNeeded) HideBoosterButton();
        else
        {
            ShowBoosterButton();
            if (!isNeededNow) ShowClosed();
            else
            {
                if (countPanel == null) Log.Info("no countPanel");
                if (count < 1) ShowEmpty();
                else ShowOwned(count);
                // Enable also forgets the remembered need, so the next refresh asks the board
                // again. During a booster lesson BoosterPanel.SetHighlight enables the chosen
                // button instead.
                if (!GameLogic.IsBoosterTutorialActive()) Enable();
            }
        }
        if (!makePixelPerfect) return;
        icon?.TakeNaturalSize();
        countPanel?.TakeNaturalSize();
    }

    void ShowClosed()
    {
        ShowPrice();
        SetCount("", "CountPanelClosed");
        Disable();
    }

    void ShowEmpty()
    {
        ShowPrice();
        string name = "Booster" + EnumText.Name(spell);
        if (icon != null && UIUtils.SpriteExists(icon, name + "0")) icon.SpriteName = name + "0";
        else SetIcon(name);
        SetCount(showZeroText ? zeroText : "", "CountPanelPassive");
        // Rearms the animation in ShowOwned for the next time the count rises from 0.
        isCharged = false;
        chargedObject?.Active = false;
    }

    void ShowPrice()
    {
        priceButton?.SetPrice(The.rubySetup.GetBoosterPrice(spell), RewardType.RUBIES);
        priceButton?.Show();
    }

    void ShowOwned(int count)
    {
        priceButton?.Hide();
        SetIcon("Booster" + EnumText.Name(spell));
        SetCount($"{count}", "CountPanelActive");
        if (chargedObject == null) return;
        chargedObject.Active = true;
        // Going from 3 to 2 ends here; only the step from none to some plays the growth and the
        // flash.
        if (isCharged) return;
        isCharged = true;
        TweenScale.Begin(chargedObject, 1, Vector3.One).from = Vector3.Zero;
        if (chargedObjectOnce != null) Flash(chargedObjectOnce);
    }

    static void Flash(Widget light)
    {
        light.Alpha = 0;
        light.Owner.Active = true;
        var fadeIn = TweenAlpha.Begin(light.Owner, 0.7f, 1);
        // Together with the fade-in: 0.7 s to appear, 0.6 s held, 0.7 s to vanish, 2 s in all.
        fadeIn.OnFinished.SetOnce(() => TweenAlpha.Begin(light.Owner, 0.7f, 0).Delay = 0.6f);
    }

    void SetIcon(string name)
    {
        if (icon != null && !useCustomSprites) icon.SpriteName = name;
    }

    void SetCount(string text, string panelSprite)
    {
        countLabel?.Text = text;
        countPanel?.SpriteName = panelSprite;
    }

    public void AnimateButton()
    {
        if (icon is { Owner.ActiveInTree: true }) UIUtils.AnimateGhost(icon.Owner);
    }

    public void ShootParticles() => particles.Alive()?.Play();

    /// <summary>One that the player has is fully charged.</summary>
    public virtual void SetProgress(float fraction) => ShowProgress(GetSpellCount() >= 1 ? 1 : fraction);

    /// <summary>
    /// A rise slides over 0.4 s and a fall jumps: 0.5 to 0.7 is animated, 1 to 0 is immediate. Bar
    /// and sprite are compared separately, as either may be missing.
    /// </summary>
    protected void ShowProgress(float fraction)
    {
        if (progress != null)
        {
            if (fraction > progress.Value) TweenSliderValue.Begin(progress.Owner, 0.4f, fraction);
            else progress.Value = fraction;
        }
        if (progressSprite == null) return;
        if (fraction > progressSprite.FillAmount) TweenSliderValue.Begin(progressSprite.Owner, 0.4f, fraction);
        else progressSprite.FillAmount = fraction;
    }
}
