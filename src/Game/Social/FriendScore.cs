namespace Mirelglow;

/// <summary>A friend's score in a level.</summary>
public class FriendScore : Component;
