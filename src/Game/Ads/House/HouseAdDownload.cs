using System.Globalization;
using System.Xml.Linq;

namespace Mirelglow;

/// <summary>
/// A request to a server of advertisements, which is trusted with nothing: only web addresses are asked, and answers are bounded
/// in size and time. A routine can wait for it.
/// </summary>
sealed class HouseAdDownload : IWaitable
{
    const int MostTextBytes = 128 << 10, MostPictureBytes = 4 << 20, LongestSide = 2048;
    const float PatienceSeconds = 10, ReportSeconds = 2;

    readonly Transfer? transfer;
    readonly RealTimer patience;

    HouseAdDownload(string? address, int mostBytes, float seconds)
    {
        patience = new RealTimer(seconds);
        Address = Locate(address);
        if (Address != "") transfer = Net.Send(new NetRequest(Address) { FailsOnErrorStatus = true, MostBytes = mostBytes });
    }

    public static HouseAdDownload OfText(string? address) => new(address, MostTextBytes, PatienceSeconds);
    public static HouseAdDownload OfPicture(string? address) => new(address, MostPictureBytes, PatienceSeconds);

    /// <summary>For what the player waits on, though its answer does not matter.</summary>
    public static HouseAdDownload OfReport(string? address) => new(address, MostTextBytes, ReportSeconds);

    /// <summary>Empty when it was no web address.</summary>
    public string Address { get; }

    public bool IsFinished => transfer == null || transfer.IsFinished || patience.IsEnded;

    /// <summary>None when it came through.</summary>
    public string? Failure =>
        transfer == null ? "it is no web address" : transfer.IsFinished ? transfer.Reply.Failure : "the server did not answer in time";

    public string Text => Failure == null ? transfer!.Reply.Text : "";

    /// <summary>Stands for the device. Its id itself is the player's login, and never goes to these servers.</summary>
    public static string DeviceAlias => Auth.AliasOf(FCMBridge.GetGoogleAdId() ?? DeviceUniqueIdentifier.Get() ?? "");

    /// <summary>The end of most queries.</summary>
    public static string Audience =>
        $"&systemLanguage={Net.Escape(Device.SystemLanguages[0])}"
        + $"&language={EnumText.Name(The.languageSetup.CurrentLanguage)}&googleid={DeviceAlias}";

    /// <summary>An address of the configuration may be relative to the game's server.</summary>
    public static string Locate(string? address) => Resolve(address, The.config.lobbyServerAddress);

    /// <summary>An address that the answer names may be relative to the one that was asked. Empty when it is no web address.</summary>
    public string Resolve(string? address) => Resolve(address, Address);

    static string Resolve(string? address, string? origin)
    {
        if (string.IsNullOrWhiteSpace(address)) return "";
        bool isRead = Uri.TryCreate(origin, UriKind.Absolute, out var from)
            ? Uri.TryCreate(from, address, out var uri)
            : Uri.TryCreate(address, UriKind.Absolute, out uri);
        return isRead && uri!.Scheme is "http" or "https" ? uri.AbsoluteUri : "";
    }

    /// <summary>None, and a line in the log, when no usable picture came.</summary>
    public Texture? ReadPicture()
    {
        var picture = Failure == null ? Texture.FromBytes(transfer!.Reply.Bytes) : null;
        // A small file can claim to be a vast picture.
        if (picture is { Width: <= LongestSide, Height: <= LongestSide }) return picture;
        picture?.Dispose();
        Log.Warning("The picture of an advertisement is missing: " + (Failure ?? "it is unreadable or too large"));
        return null;
    }

    /// <summary>The child's own text; empty without that child.</summary>
    public static string TextOf(XElement banner, string child) =>
        string.Concat(banner.Element(child)?.Nodes().OfType<XText>().Select(text => text.Value) ?? []).Trim();

    /// <summary>0 when it is missing or no whole number.</summary>
    public static int NumberOf(XElement banner, string child) =>
        int.TryParse(TextOf(banner, child), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
