namespace Glow;

/// <summary>What a run keeps beside its scenes: its messages, the player's values, its conversations with servers.</summary>
public sealed partial class Host
{
    Transfers? transfers;

    public LogBook Log { get; }

    /// <summary>In memory unless the program opens the player's file.</summary>
    public Preferences Store { get; init; } = new();

    public Transfers Transfers => transfers ??= new Transfers(() => Platform.DataFolder) { IsIsolated = Platform is MemoryPlatform };

    /// <summary>Whether the game finds a network.</summary>
    public Reach Network { get => Transfers.Reach; set => Transfers.Reach = value; }

    /// <summary>Stands in for a server: answers every address that contains this part.</summary>
    public void Answer(string addressPart, Func<NetRequest, NetReply> answer, int afterFrames = 1) =>
        Transfers.Answer(addressPart, answer, afterFrames);

    public void Answer(string addressPart, byte[] bytes, int afterFrames = 1) =>
        Answer(addressPart, _ => new NetReply { Bytes = bytes }, afterFrames);

    public void Answer(string addressPart, string text, int afterFrames = 1) =>
        Answer(addressPart, _ => NetReply.OfText(text), afterFrames);

    public void Refuse(string addressPart, string failure = "no connection", int afterFrames = 1) =>
        Answer(addressPart, _ => NetReply.Failed(failure), afterFrames);

    void RunServices()
    {
        Log.Deliver();
        Store.Tick(Clock.RealDelta);
        Transfers.Deliver();
    }

    void EndServices()
    {
        transfers?.Dispose();
        Store.Dispose();
    }
}
