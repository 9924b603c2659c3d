namespace Mirelglow;

/// <summary>What all ways into a locked level share.</summary>
static class LevelGate
{
    /// <summary>What a press on the level would do now.</summary>
    public static LevelButtonAction ActionOf(LevelConfigAbstract level) => GuiBase.ActionOf(level, isFree: false);

    /// <summary>Unlocks the level, saves that together with whatever was paid, and offers to play it.</summary>
    public static void Open(LevelConfigAbstract level, Action? onClose)
    {
        if (CampaignLevelIndex.ConvertLevelConfig(level) is not { } place) return;
        ProgressLogic.UnlockLevel(place.campaign, place.levelIndex);
        Saves.SaveProgress();
        WorldMapLogic.UpdateLevel(place, instant: false);
        GuiBase.TryShowDifficultySelectorPopup(place, loadMenuOnCancel: false, onClose);
        Friends.ClearFriendsKeys();
    }

    /// <summary>Lists the first friends who have sent a key, in place of the rows that were made before.</summary>
    public static void ListKeySenders<T>(List<T> rows, T? template, SceneObject? parent, Grid? grid, int most, Action<T, FriendInfo> fill)
        where T : Component
    {
        if (template == null || parent == null)
        {
            Log.Warning(template == null ? "scorePrefab not set" : "friendListPanel not set");
            return;
        }
        template.Owner.Active = false;
        foreach (var old in rows)
        {
            old.Owner.Active = false;
            Destroy(old.Owner);
        }
        rows.Clear();
        foreach (var friend in Friends.ListFriendsKeys().Take(most))
        {
            var row = AddChild(parent, template);
            row.Owner.Active = true;
            fill(row, friend);
            rows.Add(row);
        }
        grid?.Reposition();
    }
}
