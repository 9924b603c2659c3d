namespace Mirelglow.Backend;

/// <summary>A server's keys in its data folder, one name=value line each.</summary>
public static class KeyFile
{
    const string FileName = "keys.txt";

    /// <summary>At the first start they are made.</summary>
    /// <exception cref="StartFailure">The file is damaged. New keys would lock out all who hold the old ones.</exception>
    public static ProtocolKeys ReadOrCreate(string folder)
    {
        string file = Path.Combine(folder, FileName);
        if (!File.Exists(file)) return Create(folder);
        var values = new Dictionary<string, string>();
        foreach (string line in File.ReadAllLines(file))
            if (line.Split('=', 2) is [var name, var value]) values[name] = value;
        return ProtocolKeys.TryRead(values.GetValueOrDefault, out var keys, out string? problem)
            ? keys
            : throw new StartFailure($"{file}: {problem}.");
    }

    internal static ProtocolKeys Create(string folder)
    {
        var keys = ProtocolKeys.Create();
        PrivateFiles.CreateFolder(folder);
        PrivateFiles.Write(Path.Combine(folder, FileName),
            string.Concat(keys.Settings.Select(setting => $"{setting.Key}={setting.Value}\n")));
        return keys;
    }
}
