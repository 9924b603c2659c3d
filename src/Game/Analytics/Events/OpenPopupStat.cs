namespace Mirelglow;

/// <summary>A popup opened. Sent with the next event that goes out.</summary>
public sealed class OpenPopupStat : GameStat
{
    [Json] public string? popupName;

    public static void CollectOpenPopup(string popupName)
    {
        if (The.setup.CheckAnalyticsKindEnabled(EStatisticEvent.PopupOpenClose))
            StatisticCollector.Add(new OpenPopupStat { popupName = popupName });
    }

    public override List<StatisticParameter>? GetParameters() => null;
    public override string GetEventNameForDDNA() => "uiInteraction";
}
