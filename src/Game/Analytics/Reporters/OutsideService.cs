namespace Mirelglow;

/// <summary>
/// Stands where the library of an outside service would: what that would be told goes into a file of the service's name, and nothing
/// leaves the device.
/// </summary>
public sealed class OutsideService(string name)
{
    sealed class All
    {
        public readonly OutsideService Analytics = new("analytics"), EngineAnalytics = new("engine-analytics");
        public readonly OutsideService Attribution = new("attribution"), UniversalAnalytics = new("hits");
    }

    public static OutsideService Analytics => Host.Current.State<All>().Analytics;
    public static OutsideService EngineAnalytics => Host.Current.State<All>().EngineAnalytics;
    public static OutsideService Attribution => Host.Current.State<All>().Attribution;
    public static OutsideService UniversalAnalytics => Host.Current.State<All>().UniversalAnalytics;

    // Replaced, never changed: lines that are still being written hold on to the old one.
    Dictionary<string, string> user = [];

    /// <summary>False as on a device that lacks what the service needs, or whose owner has switched it off.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>Goes with every later event.</summary>
    public void SetUserProperty(string property, string value) => user = new(user) { [property] = value };

    public void SetUserId(string id) => SetUserProperty("id", id);

    /// <summary>The parameters must not change afterwards.</summary>
    public void LogEvent(string eventName, IEnumerable<ServiceParameter> parameters)
    {
        var (known, time) = (user, Utils.GetUnixTime());
        StatisticFiles.Append(name, () =>
        {
            JsonArray values = [];
            foreach (var parameter in parameters) values.Add(new JsonObject { [parameter.Name] = parameter.Value });
            JsonObject who = [];
            foreach (var (property, value) in known) who[property] = value;
            return new JsonObject { ["event"] = eventName, ["parameters"] = values, ["user"] = who, ["time"] = time }.ToString();
        });
    }
}

/// <param name="Value">A text or a whole number.</param>
public readonly record struct ServiceParameter(string Name, JsonValue Value);
