/*
 * Turns a tap on a slot into an action. Press and release decide whether it was a tap, and
 * TryToConstructHere picks the case: a slot with a record passes it to the building, an empty one
 * offers its first allowed kind or names the level it needs. On an empty slot the story hears of
 * the tap first, and a popup open after that replaces the slot's own. An accepted offer ends in
 * StartConstruction.
 */
namespace Mirelglow;

public sealed partial class BuildingSlot
{
    const float TapPixels = 20;

    /// <summary>The hint, or the key of the refusal, that the last tap on the ruin showed.</summary>
    [NotStored] public string? newString;

    SlotPress press;

    protected override void OnPointerPress() => press = SlotPress.Begin();

    protected override void OnPointerRelease(bool over)
    {
        if (press.IsTap(this, TapPixels)) TryToConstructHere(silent: false);
    }

    /// <summary>
    /// Without an unlocked level the left side is null and the comparison false, so even a minimum
    /// of 0 is not reached.
    /// </summary>
    public bool IsRequiredGameLevelIsReached() => ProgressLogic.GetMaxUnlockedLevelAndCampaign()?.GetTotalIndex() >= minGameLevelUnlocked;

    /// <summary>Offers what can be built here, or does what a tap on the building does.</summary>
    /// <param name="silent">The story hears of no tap.</param>
    public void TryToConstructHere(bool silent)
    {
        if (Record is { } record)
        {
            /// <summary>
            /// A removed building keeps its record, which stops the tap here, before any greeting
            /// or event.
            /// </summary>
            if (record.state == BuildingStateKind.Removed) return;
            if (!silent)
            {
                building.Alive()?.Greet();
                The.gameEventManager.Fire(new GameEventBuildingClickActive(slotId));
            }
            record.OnClick();
        }
        else if (buildingConstruction != null || building != null) return;
        else if (allowedBuildings is not [not (BuildingKind.None or BuildingKind.Any) and var kind, ..])
            Logger.w(LogPrefixKind.CityBuilder, "No allowed buildings in slot " + slotId);
        else if (IsRequiredGameLevelIsReached())
        {
            // By now kind is a real building: an empty list, or None or Any in first place, was
            // turned away above.
            if (silent || !StoryAnswers(new GameEventBuildingClickInactive(slotId))) Offer(kind);
        }
        else
        {
            if (silent || !StoryAnswers(new GameEventBuildingClickNotReached(slotId))) SayNotYet(kind);
            if (Highlighter.instance is { } highlighter && highlighter.IsSelectedClickable(Owner)) highlighter.Hide();
        }
    }

    /// <summary>
    /// Takes an open popup as the story's answer, so a listener has to open its popup while Fire
    /// runs, not later.
    /// </summary>
    static bool StoryAnswers(GameEvent tap)
    {
        The.gameEventManager.Fire(tap);
        return IngamePopupGeneral.PopupsShown();
    }

    void Offer(BuildingKind kind)
    {
        if (CitybuilderConfirmPopup.ShowPopupBuilding(kind, Confirm) is not { } offer) return;
        // Stays null for a kind without a hint, and the offer then shows the general description.
        newString = BuildingTexts.HintKey(kind) is { } key ? CitybuilderInterface.GetText(key) : null;
        offer.SetDescriptionByText(CitybuilderInterface.GetText("ConstructionRequires"), newString ?? BuildingTexts.Description(kind));
        offer.AddBuildingConstructionRequirements(kind, 1);
        offer.ShowTerms(kind, IsAffordable());

        bool IsAffordable() => The.buildingManager.FitsConstructionRequirements(kind, 1);

        void Confirm()
        {
            // Checked again because the stock may have changed while the offer was open, and
            // StartConstruction does not check it.
            if (IsAffordable()) StartConstruction(kind);
        }
    }

    void SayNotYet(BuildingKind kind)
    {
        BuildingInfoPopup.ShowPopupWithText(kind, Localization.Format(BuildingTexts.NotReadyKey(slotId), minGameLevelUnlocked));
    }
}
