namespace Mirelglow;

/// <summary>The games in one shape of the window: the first one large, the others in a list.</summary>
public sealed class MoreGamesContent : Component
{
    public required BannerItem FirstItem, SmallGamePrefab;
    public required Grid SmallGameContent;
    public required ScrollView ScrollRect;

    bool isFilled;

    /// <summary>Builds the list the first time, and scrolls to its top.</summary>
    public void DisplayBanners(List<AdBannerData> games)
    {
        if (!isFilled)
            foreach (var (position, game) in games.Index())
                (position == 0 ? FirstItem : AddChild(SmallGameContent.Owner, SmallGamePrefab)).Show(game);
        isFilled = true;
        SmallGameContent.Reposition();
        ScrollRect.ResetPosition();
    }
}
