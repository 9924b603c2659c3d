namespace Mirelglow;

/// <summary>What a tap on a building does: whatever its state waits for. One object serves all buildings of a kind.</summary>
public class BuildingProcessor
{
    protected static bool IsPopupShown => IngamePopupGeneral.PopupsShown();

    /// <summary>True when the tap was used.</summary>
    public virtual bool OnClick(BuildingConfig config, BuildingProgress progress)
    {
        switch (progress.state)
        {
            case BuildingStateKind.Construction:
                OfferHaste(progress);
                return true;
            case BuildingStateKind.ConstructionDone when !config.automaticConstruction:
                progress.OnStateConstructionDone();
                return true;
            case BuildingStateKind.RegularProduction:
                return progress.OnStateRegularProductionDone();
            case BuildingStateKind.RegularProductionDone:
                return HasRegularProductionBeenDone(config, progress);
            case BuildingStateKind.ProductionDone when !config.automaticProduction:
                progress.OnStateProductionDone();
                return true;
            default:
                return false;
        }
    }

    /// <summary>A slot has begun to show this kind.</summary>
    public virtual void Init(int slotId, BuildingKind buildingKind) { }

    /// <summary>Collects what waits for the tap.</summary>
    public virtual bool HasRegularProductionBeenDone(BuildingConfig config, BuildingProgress progress)
    {
        if (config.automaticProduction) return false;
        progress.OnStateRegularProductionDone();
        return true;
    }

    protected static void OfferHaste(BuildingProgress progress)
    {
        if (!IsPopupShown) BuildingConstructionPopup.ShowPopup(progress.slotId, progress.buildingKind);
    }

    /// <summary>False while another popup is shown.</summary>
    protected static bool Open(Action showPopup)
    {
        if (IsPopupShown) return false;
        showPopup();
        return true;
    }

    /// <summary>None while nothing was built there.</summary>
    protected static BuildingStateKind? StateOf(int slotId) => The.buildingManager.GetBuildingProgress(slotId)?.state;
}

/// <summary>When nothing waits, it tells about itself.</summary>
public class BuildingProcessorInfo : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress) =>
        base.OnClick(config, progress) || Open(() => BuildingInfoPopup.ShowPopup(progress));
}

public sealed class BuildingProcessorProduction : BuildingProcessorInfo;

/// <summary>Opens the list of lessons.</summary>
public sealed class BuildingProcessorSchool : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress) => StateOf(BuildingSetup.SlotIdSchool) switch
    {
        null => false,
        BuildingStateKind.Construction => Open(() => OfferHaste(progress)),
        _ => Open(static () => TutorialPopup.ShowPopup(null)),
    };
}

/// <summary>Sells rubies.</summary>
public sealed class BuildingProcessorBank : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress) =>
        StateOf(BuildingSetup.SlotIdBank) != null && Open(static () => PopupManager.OpenShop(ShopFocusType.Ruby, null));
}

/// <summary>Opens the mail.</summary>
public sealed class BuildingProcessorWoodenSign : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress)
    {
        var state = StateOf(BuildingSetup.SlotIdWoodenSign);
        if (state != BuildingStateKind.Construction) return state == BuildingStateKind.Ready && Open(static () => MailBoxPopup.ShowPopup());
        OfferHaste(progress);
        return true;
    }
}

/// <summary>When nothing waits, it runs the action. The tap still counts as unused.</summary>
public sealed class BuildingProcessorAction(Action? action) : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress)
    {
        if (base.OnClick(config, progress)) return true;
        action?.Invoke();
        return false;
    }
}
