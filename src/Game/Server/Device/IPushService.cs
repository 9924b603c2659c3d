namespace Mirelglow;

/// <summary>Both parts are none in a message that shall show no notice.</summary>
public sealed record PushMessage(string? Title, string? Body);

/// <summary>Brings the server's messages to this device. Its events come on the main thread.</summary>
public interface IPushService
{
    /// <summary>What the server needs to address this device.</summary>
    event Action<string> TokenReceived;
    event Action<PushMessage?> MessageReceived;

    void Subscribe(string topic);
}
