namespace Mirelglow;

/// <summary>Asks for the game's sales, challenges and other events.</summary>
public sealed class SpecialEventRequest(string? gameId) : AbstractRequest
{
    public readonly string? gameId = gameId;

    public override string url => "specialEvents/getAll?gameId=" + gameId;
    public override string Serialize() => NoBody;

    /// <summary>With the login, if there is one.</summary>
    public static SpecialEventRequest CreateRequest(string? gameId) =>
        Server.WrapRequest(new SpecialEventRequest(gameId)) ?? new SpecialEventRequest(gameId);
}
