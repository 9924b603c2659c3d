namespace Mirelglow;

public static class WinLevelPopup
{
    sealed class Events
    {
        public Action<Campaign, int>? ButtonNextClick;
    }

    /// <summary>Next was pressed: the won level's campaign, and its number in it.</summary>
    public static event Action<Campaign, int> OnButtonNextClick
    {
        add => Host.Current.State<Events>().ButtonNextClick += value;
        remove => Host.Current.State<Events>().ButtonNextClick -= value;
    }

    public static void ShowPopup(WinLevelModel model, Action? onClose) => onClose?.Invoke();
}
