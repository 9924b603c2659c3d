namespace Mirelglow;

/// <summary>An event that belongs to a screen.</summary>
public class ScreenNameStat(EStatisticEvent kind, EStatisticScreenName screen) : GameStat(kind)
{
    [Json] public EStatisticScreenName ScreenName { get; set; } = screen;

    protected StatisticParameter ScreenParameter => new(EStatisticParameter.ScreenName, EnumText.Name(ScreenName));

    public override List<StatisticParameter>? GetParameters() => [ScreenParameter];

    public static void CollectStat(EStatisticEvent kind, EStatisticScreenName screen)
    {
        StatisticCollector.Add(new ScreenNameStat(kind, screen));
        StatisticCollector.Flush();
    }
}
