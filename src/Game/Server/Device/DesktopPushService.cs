namespace Mirelglow;

/// <summary>A desktop has no such service: the server's own messages come with the ping, and are passed on from there.</summary>
sealed class DesktopPushService : IPushService
{
    Action<string>? tokenReceived;

    // The token is known from the start, so whoever asks hears it in the next frame.
    public event Action<string> TokenReceived
    {
        add
        {
            tokenReceived += value;
            Engine.Post(() => tokenReceived?.Invoke("desktop-" + Auth.AliasOf(DeviceUniqueIdentifier.Get())));
        }
        remove => tokenReceived -= value;
    }

    public event Action<PushMessage?>? MessageReceived;

    public void Subscribe(string topic) { }

    /// <summary>A letter of the server itself, not of a friend, is worth a notice.</summary>
    public void Announce(GiftResponse letter)
    {
        var words = letter.data is ['{', ..] ? JsonObject.Parse(letter.data, "A letter") : null;
        MessageReceived?.Invoke(new PushMessage(The.config.appName, words == null ? letter.data : words.GetString("message")));
    }
}
