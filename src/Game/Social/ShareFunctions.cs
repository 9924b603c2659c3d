namespace Mirelglow;

/// <summary>What posts to a network of friends are made of.</summary>
public static class ShareFunctions
{
    /// <summary>The address of the pictures for posts.</summary>
    public static string GetImageFolder()
    {
        bool isSmall = The.partnerSetup.currentPartnerConfig.shareImageSize == ShareImageSize.Small;
        return $"{The.config.contentUrl}public/images/{(isSmall ? "wallImages50x50" : "wallImages/English")}/";
    }
}
