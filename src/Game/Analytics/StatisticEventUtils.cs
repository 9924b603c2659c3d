using System.Text;

namespace Mirelglow;

/// <summary>Builds and renames the values that analytics services are told.</summary>
public static class StatisticEventUtils
{
    /// <summary>"LevelStart" becomes "level_start".</summary>
    public static string StringFormatForEvent(string text)
    {
        var name = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            if (i > 0 && char.IsUpper(text[i])) name.Append('_');
            name.Append(char.ToLowerInvariant(text[i]));
        }
        return name.ToString();
    }

    /// <summary>In place.</summary>
    public static List<StatisticParameter> FormatStatisticParametersForEvent(List<StatisticParameter> parameters)
    {
        foreach (var parameter in parameters)
        {
            parameter.ParameterName = StringFormatForEvent(parameter.ParameterName ?? "");
            parameter.ParameterValue = StringFormatForEvent(parameter.ParameterValue ?? "");
        }
        return parameters;
    }

    public static void DebugLogStaticParameters(string label, List<StatisticParameter> parameters)
    {
        foreach (var parameter in parameters)
            Log.Info($"{label}: log parameter [name]: {parameter.ParameterName} [value]:{parameter.ParameterValue}");
    }

    /// <summary>How many of each booster the player has.</summary>
    public static List<StatisticParameter> CreateCurrentBoosterStatistics()
    {
        var parameters = new List<StatisticParameter>();
        foreach (var kind in EnumText.Values<SpellKind>())
        {
            parameters.Add(new(EStatisticParameter.BoosterName, EnumText.Name(kind)));
            parameters.Add(new(EStatisticParameter.BoosterAmount, The.progress?.Boosters.GetValueOrDefault(kind) ?? 0));
        }
        return parameters;
    }

    public static List<StatisticParameter> CreateCurrentAccountStatistics() =>
        [new(EStatisticParameter.Lives, Wealth.GetLives(addFakeLive: false)),
            new(EStatisticParameter.Account, EnumText.Name(GetCurrentAccountType()))];

    public static EStatisticAccount GetCurrentAccountType() =>
        Wealth.HasEnchant(WealthType.PREMIUM_ACCOUNT) ? EStatisticAccount.PremiumAccount
        : Wealth.HasEnchant(WealthType.VIP_SUBSCRIPTION_MONTHLY) ? EStatisticAccount.VipSubscriptionMonth
        : Wealth.HasEnchant(WealthType.VIP_SUBSCRIPTION_WEEKLY) ? EStatisticAccount.VipSubscriptionWeek
        : EStatisticAccount.Default;

    public static EStatisticScreenName GetScreenNameFromCurrentScene() => The.scenesLogic.GetCurrentScene() switch
    {
        Scenes.Menu => EStatisticScreenName.MainMenu,
        Scenes.Game => EStatisticScreenName.GamePlay,
        Scenes.WorldMap => EStatisticScreenName.WorldMap,
        _ => EStatisticScreenName.None,
    };
}
