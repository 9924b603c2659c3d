namespace Mirelglow;

/// <summary>A friend's score in a level.</summary>
public class FriendScore : Component
{
    static readonly string[] medals = ["medal-gold", "medal-silver", "medal-bronze"];

    public FriendButton? friendbutton;
    public LabelWidget? score;
    public SpriteWidget? cup;

    public void SetFriendInfo(FriendInfo friend) => friendbutton?.SetFriendInfo(friend, MonsterKind.None, 100, 100);
    public void SetScore(int points) => score?.Text = $"{points}";

    /// <summary>The first three have a medal.</summary>
    public void SetPlace(int place)
    {
        string? medal = medals.ElementAtOrDefault(place - 1);
        cup?.Owner.Active = medal != null;
        if (medal != null) cup?.SpriteName = medal;
    }
}
