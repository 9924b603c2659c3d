namespace Mirelglow;

/// <summary>A life or a request has gone to one friend.</summary>
public sealed class GiftSentPopup : IngamePopup
{
    public static void ShowPopup(Action? onClose) => PrefabLibrary.Show<GiftSentPopup>(onClose);
}

/// <summary>Lives or requests have gone to several friends.</summary>
public sealed class MultipleGiftSentPopup : IngamePopup
{
    public static void ShowPopup(Action? onClose) => PrefabLibrary.Show<MultipleGiftSentPopup>(onClose);
}

/// <summary>One friend has been asked for a life.</summary>
public sealed class GiftRequestedPopup : IngamePopup
{
    public LabelWidget? header, description;

    public static void ShowPopup(Action? onClose) => PrefabLibrary.Show<GiftRequestedPopup>(onClose);
}

/// <summary>The player wanted to send lives, and has ticked nobody.</summary>
public sealed class PickAFriendPopup : IngamePopup
{
    public static void ShowPopup() => PrefabLibrary.Show<PickAFriendPopup>(null);
}
