namespace Mirelglow;

/// <summary>
/// The folk of the countryside whom the server plays among the friends. The game has a face and a name in each language for those that
/// it knows; of any other it shows what the server says.
/// </summary>
public static class Neighbours
{
    // No player's id begins so.
    const string Mark = "neighbour-";

    public static bool Include(FriendInfo? friend) => friend?.uid?.StartsWith(Mark, StringComparison.Ordinal) == true;

    public static string? NameOf(FriendInfo friend) => Text("NeighbourName_", friend);
    public static string? FullNameOf(FriendInfo friend) => Text("NeighbourFullName_", friend);

    public static Sprite? FaceOf(FriendInfo friend) =>
        NameOf(friend) == null ? null : Assets.Load<Sprite>("face-" + friend.uid![Mark.Length..]);

    static string? Text(string kind, FriendInfo friend) =>
        Include(friend) && kind + friend.uid![Mark.Length..] is var key && Localization.Has(key) ? Localization.Get(key) : null;
}
