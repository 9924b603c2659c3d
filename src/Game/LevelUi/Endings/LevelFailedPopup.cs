/*
 * Shows the end of a lost level and leads the player out of it, to a replay or to the map or menu.
 * ShowPopup starts the animation and then calls Sync, which copies the goals and sets up the ways
 * out. After a manual loss the buttons are hidden and a timer leaves instead. Both buttons and the
 * timer go through Leave.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A lost level with the goals that were left. Scenes that have this popup show it in place of the lost life.</summary>
public sealed class LevelFailedPopup : IngamePopup
{
    const int LeaveDelay = 1500;

    public Button? restartButton, toWorldmapButton;
    /// <summary>Takes copies of the HUD's goals.</summary>
    public Grid? resourcesTable;
    public WinConditionPanel? winConditionPanel;

    public override bool AutofocusSetFromCode() => true;

    public static bool PopupExists() => PopupManager.PopupExists<LevelFailedPopup>();

    public static LevelFailedPopup? ShowPopup(Action? onClose, LostCondition lostCondition)
    {
        if (PrefabLibrary.GetPopupIfAny<LevelFailedPopup>() is not { } popup)
        {
            // Without a template the caller's continuation runs at once, and null tells that
            // nothing was shown.
            onClose?.Invoke();
            return null;
        }
        popup.onClose = onClose;
        popup.StartAnimation();
        popup.Sync(lostCondition == LostCondition.ManualLost);
        return popup;
    }

    /// <param name="manual">The player has left the level himself: nothing is asked.</param>
    public void Sync(bool manual)
    {
        CopyGoals();
        restartButton?.Owner.Active = !manual;
        toWorldmapButton?.Owner.Active = !manual;
        // The popup may be destroyed before the delay ends; the check then keeps the timer from
        // changing the scene.
        if (manual)
            UIUtils.SetTimeout(() => { if (!IsDestroyed) Leave(The.scenesLogic.LoadWorldMapSceneOrMenu); }, LeaveDelay, "LevelFailedLeave");
        toWorldmapButton?.OnClick.Set(() => Leave(The.scenesLogic.LoadWorldMapSceneOrMenu));
        restartButton?.OnClick.Set(() => Leave(The.scenesLogic.Replay));
        if (winConditionPanel != null && The.levelAbstract?.levelParameters is { } place)
            winConditionPanel.SetCurrentLevel(The.campaigns.GetLevelByIndex(place.campaign, place.index));
    }

    void Leave(Action way)
    {
        // The popup is cancelled before the way out starts to change the scene.
        Cancel();
        way();
    }

    void CopyGoals()
    {
        if (resourcesTable == null || GameGui.instance?.targetItemObjectParent.Alive() is not { } goals) return;
        // Goals hidden in the HUD are skipped. Copies are drawn at one and a half times their
        // size, and the grid is laid out once all are in.
        for (int i = goals.Children.Count - 1; i >= 0; i--)
            if (goals.Children[i].ActiveInTree) AddChild(resourcesTable.Owner, goals.Children[i]).LocalScale = new Vector3(1.5f, 1.5f, 1);
        resourcesTable.Reposition();
    }
}
