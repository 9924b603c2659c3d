using System.Diagnostics.CodeAnalysis;

namespace Mirelglow;

/// <summary>The table of all partners, and the one that this run serves.</summary>
public sealed class PartnerSetup
{
    public readonly Dictionary<PartnerKind, PartnerConfig> partners = PartnerTable.Create();
    public PartnerConfig currentPartnerConfig;
    public PartnerKind partner;

    public PartnerSetup() => SetPartner(DetectPartnerKind());

    /// <summary>The configuration's partner, else the one of the running platform.</summary>
    public static PartnerKind DetectPartnerKind()
    {
        if (The.config?.partner is { } chosen and not PartnerKind.None) return chosen;
        return Device.Facts.Kind switch
        {
            PlatformKind.Android => PartnerKind.PlaystoreAndroid,
            PlatformKind.IOS => PartnerKind.AppStoreiOS,
            _ => PartnerKind.Nopay,
        };
    }

    /// <summary>The partner that the web page around the game names.</summary>
    public static PartnerKind DetectWebPartner()
    {
        string? argument = Utils.GetWebArgument("partner");
        var kind = argument switch
        {
            "kvl" => PartnerKind.Kelvor,
            "inbox" => PartnerKind.Inbox,
            "facebook" => PartnerKind.Facebook,
            "vk" => PartnerKind.Vk,
            "kongregate" => PartnerKind.Kongregate,
            "mm" => PartnerKind.Moimir,
            "fog" => PartnerKind.Fog,
            "notd" => PartnerKind.NotDoppler,
            "draugiem" => PartnerKind.Draugiem,
            "minij" => PartnerKind.MiniJ,
            "toomk" => PartnerKind.ToomkyGames,
            _ => PartnerKind.Ok,
        };
        Log.Info($"Detected web partner = {kind} from argument {argument}");
        return kind;
    }

    [MemberNotNull(nameof(currentPartnerConfig))]
    public void SetPartner(PartnerKind kind)
    {
        Log.Info("Setting partner:" + kind);
        partner = kind;
        currentPartnerConfig = partners[kind];
    }
}
