namespace Mirelglow;

/// <summary>A friend's score in a level.</summary>
public sealed class FriendScore : Component
{
    static readonly string[] medals = ["MedalGold", "MedalSilver", "MedalBronze"];

    public FriendButton? friendbutton;
    public LabelWidget? score, Place;
    public SpriteWidget? cup;
    /// <summary>Marks the player's own card.</summary>
    public SceneObject? meObject;
    /// <summary>Of the player's own score.</summary>
    public Color myColor = Color.White;

    Color? friendsColor;

    public void SetFriendInfo(FriendInfo friend)
    {
        friendbutton?.SetFriendInfo(friend);
        friendbutton?.ManualStart();
    }

    public void SetScore(int points) => score?.Text = Numbers.Write(points);

    /// <summary>The first three have a medal.</summary>
    public void SetPlace(int place)
    {
        string? medal = medals.ElementAtOrDefault(place - 1);
        Place?.Text = $"{place}";
        cup?.Owner.Active = medal != null;
        if (medal != null) cup?.SpriteName = medal;
    }

    /// <param name="isMe">False for a card that was the player's and now is a friend's.</param>
    public void SetMe(bool isMe = true)
    {
        meObject?.Active = isMe;
        if (score == null) return;
        friendsColor ??= score.Color;
        score.Color = isMe ? myColor : friendsColor.Value;
    }
}
