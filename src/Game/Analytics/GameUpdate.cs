namespace Mirelglow;

/// <summary>The events that go out together.</summary>
public sealed class GameUpdate : IRecord
{
    /// <summary>The account, or without a login the device.</summary>
    [Json] public string? clientid = Auth.IsAuthorized() ? Auth.AliasOf(Auth.GetClientUid()) : DeviceUniqueIdentifier.Alias;
    [Json] public List<GameStat> stats = [];

    public GameUpdate() { }
    public GameUpdate(List<GameStat> stats) => this.stats = [.. stats];
}
