namespace Mirelglow;

/// <summary>A gift, a request or a message from a friend, or from the server itself.</summary>
public sealed class GiftResponse : RequestDecoder<GiftResponse>
{
    [Json] public string? sender;
    /// <summary>The words of a message.</summary>
    [Json] public string? data;
    /// <summary>The sender's; empty for the server.</summary>
    [Json] public string? uid;
    [Json] public GiftType type;
    [Json] public string? id;
    /// <summary>Unix milliseconds.</summary>
    [Json] public long date;

    public List<GiftResponse> OthersOfItsKind(List<GiftResponse> gifts) => gifts.FindAll(other => other.type == type && other.id != id);

    public override string ToString() => $"GiftResponse: sender: {sender}\ndata: {data}\nuid: {uid}\ntype: {EnumText.Name(type)}\n id:{id}";
}
