namespace Mirelglow;

/// <summary>A level can be opened now: the friends who have helped with a key, and the button that does it.</summary>
public abstract class LevelFitsPopup : IngamePopup
{
    const int MostFriends = 3, NoMedal = -1;

    public required Button unlockButton;
    public FriendScore? friendScorePrefab;
    public SceneObject? friendListPanel;
    public Grid? ButtonGrid;
    public LabelWidget? levelLabel;

    [NotStored] public List<FriendScore> friendScores = [];
    [NotStored] public LevelConfigAbstract? currentLevelConfig;

    /// <summary>False when there is no such popup.</summary>
    protected static bool TryShow<T>(LevelConfigAbstract level, bool isDue, Action? onClose) where T : LevelFitsPopup
    {
        if (PrefabLibrary.GetPopupIfAny<T>() is not { } popup) return false;
        Log.Info("Show level locked fits Popup for level:" + level);
        if (!isDue) Log.Error("Dont need to show popup!");
        popup.onClose = onClose;
        popup.SetLevel(level);
        popup.StartAnimation();
        return true;
    }

    public virtual void SetLevel(LevelConfigAbstract level)
    {
        currentLevelConfig = level;
        levelLabel?.Text = LevelTitle.Of(level);
        AddFriends();
    }

    public void AddFriends() =>
        LevelGate.ListKeySenders(friendScores, friendScorePrefab, friendListPanel, ButtonGrid, MostFriends, (row, friend) =>
        {
            row.SetFriendInfo(friend);
            row.SetPlace(NoMedal);
            row.SetScore(ProgressLogic.GetScore(friend, currentLevelConfig));
        });

    /// <summary>Hands the close action on to what follows. Only the first press counts.</summary>
    protected void CancelAnd(Action<LevelConfigAbstract, Action?> unlock)
    {
        if (currentLevelConfig is not { } level || popupInHidingProcess) return;
        var afterwards = onClose;
        Cancel();
        unlock(level, afterwards);
    }
}
