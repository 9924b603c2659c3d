namespace Mirelglow;

public static partial class Utils
{
    sealed class WebPage
    {
        public string Address = "";
        public Dictionary<string, string>? Arguments;
    }

    static WebPage Page => Host.Current.State<WebPage>();

    /// <summary>The arguments of the web page that holds the game; none where there is no page.</summary>
    public static Dictionary<string, string> GetWebArguments()
    {
        if (Page.Arguments is { } known) return known;
        var arguments = Page.Arguments = [];
        foreach (string piece in Page.Address.Split('?', '&').Skip(1))
        {
            if (piece == "") continue;
            string[] pair = piece.Split('=', 2);
            arguments[pair[0]] = pair.Length > 1 ? pair[1] : "";
        }
        return arguments;
    }

    public static string? GetWebArgument(string key) => GetWebArguments().GetValueOrDefault(key);

    public static string GetWebArgumentsAsString() => Page.Address;

    /// <summary>Tells the game in which page it runs.</summary>
    internal static void SetWebPage(string address) => (Page.Address, Page.Arguments) = (address, null);

    public static bool IsWebGL() => false;

    /// <summary>Where nothing opens it, the player gets it to copy.</summary>
    public static void OpenURL(string address)
    {
        Log.Info("Application Opening URL: " + address);
        if (Device.Open(address)) return;
        // That screen lies over all popups.
        if (MoreGamesButton.IsMoreGamesPopupShown()) MoreGamesManager.Instance.Close();
        AddressPopup.ShowPopup(address);
    }

    public static void OpenUrl(string address, int width, int height, bool canEmbed) => OpenURL($"{address}&width={width}&height={height}");

    /// <summary>Calls a script function of the web page; without a page the call is only logged.</summary>
    public static void ExternalEval(string function, params string[] parameters) =>
        Log.Info($"Script call: {function}({string.Join(",", parameters.Select(Quote))})");

    // No parameter can end its own text and go on as script.
    static string Quote(string parameter) =>
        $"'{parameter.Replace("\\", "\\\\", StringComparison.Ordinal).Replace("'", "\\'", StringComparison.Ordinal)}'";
}
