namespace Mirelglow;

/// <summary>A popup closed. Sent with the next event that goes out.</summary>
public sealed class ClosePopupStat : GameStat
{
    [Json] public string? popupName;
    [Json] public ClosePopupReason reason;

    public static void CollectClosePopup(string popupName, ClosePopupReason reason)
    {
        if (The.setup.CheckAnalyticsKindEnabled(EStatisticEvent.PopupOpenClose))
            StatisticCollector.Add(new ClosePopupStat { popupName = popupName, reason = reason });
    }

    public override List<StatisticParameter>? GetParameters() =>
        [new(EStatisticParameter.PopupName, popupName ?? ""), new(EStatisticParameter.Details, EnumText.Name(reason))];
}
