namespace Mirelglow;

/// <summary>
/// What belongs in no file of the project: keys of services, and addresses of another server than the usual one. They stand in
/// settings.json in the player's data folder, under the names of the configuration's fields and the names asked for here.
/// </summary>
public static class LocalSettings
{
    const string FileName = "settings.json";

    sealed class Values
    {
        public readonly JsonObject Json = Read();

        static JsonObject Read()
        {
            string file = Path.Combine(Device.DataFolder, FileName);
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
    }

    public static JsonObject Json => Host.Current.State<Values>().Json;

    /// <summary>The empty text when it is not set.</summary>
    public static string Get(string name) => Json.GetString(name) ?? "";

    /// <summary>The bytes of a Base64 text, or none when it is not set or no Base64.</summary>
    public static byte[] GetBytes(string name)
    {
        string text = Get(name);
        byte[] bytes = new byte[text.Length];
        if (Convert.TryFromBase64String(text, bytes, out int length)) return bytes[..length];
        Log.Warning($"\"{name}\" in {FileName} is no Base64.");
        return [];
    }
}
