namespace Mirelglow;

/// <summary>
/// What belongs in no file of the project: keys of services, and addresses of another server than the usual one. They stand in
/// settings.json in the player's data folder, under the names of the configuration's fields and the names asked for here.
/// </summary>
public static class LocalSettings
{
    public const string FileName = "settings.json";

    sealed class Values
    {
        public JsonObject? Json;
    }

    /// <summary>Read at the first use, unless the start has read them ahead.</summary>
    public static JsonObject Json
    {
        get => Host.Current.State<Values>().Json ??= Read(Device.DataFolder);
        set => Host.Current.State<Values>().Json = value;
    }

    /// <summary>On any thread.</summary>
    public static JsonObject Read(string folder)
    {
        string file = Path.Combine(folder, FileName);
        try
        {
            return (File.Exists(file) ? JsonObject.Parse(File.ReadAllText(file), file) : null) ?? [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} is unreadable: {error.Message}");
            return [];
        }
    }

    /// <summary>The empty text when it is not set.</summary>
    public static string Get(string name) => Json.GetString(name) ?? "";
}
