namespace Mirelglow;

/// <summary>A friend to pick from a list.</summary>
public class FriendButton : Component;
