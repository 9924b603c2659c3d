namespace Mirelglow;

/// <summary>Leads one step out: from a level to the map, from the map to the menu, from the menu out of the game.</summary>
public sealed class ExitButton : SimpleButton, IClickListener
{
    IngamePopupGeneral? parentPopup;

    protected override void OnCreated()
    {
        Current<ExitButton>.Value = this;
        parentPopup = Owner.InParents<IngamePopupGeneral>(inactiveToo: true);
    }

    protected override void OnSceneStart() => Sync();

    // There, only the system may end a program.
    public override void Sync() => Owner.Active = Device.Facts.Kind != PlatformKind.IOS || !The.scenesLogic.IsMainMenuScene();

    public void OnClick() => QuitGame();

    public static void CloseParentPopup() => Current<ExitButton>.Value?.parentPopup.Alive()?.Close();

    public static void QuitGame()
    {
        if (The.gameLogicAbstract != null)
        {
            Log.Info("Quitting game: QuitMissionPopup!");
            QuitMissionPopup.ShowPopup(The.levelAbstract, CloseParentPopup);
            return;
        }
        bool isInMenu = The.scenesLogic.IsMainMenuScene();
        if (!isInMenu) CloseParentPopup();
        if (!isInMenu && !The.config.HasFlag(Flag.NoMainMenu))
        {
            Log.Info("Quitting game: LoadMenu!");
            The.scenesLogic.LoadMenu();
            return;
        }
        Log.Info("Quitting game: NotifyWhenLivesFull and Quit!");
        if (isInMenu) TarvikPopupGameExit.ShowPopup();
        else ConfirmPopup.ShowPopup(Localization.Get("AreYouSureExitMainMenuDescr"), Localization.Get("AreYouSureExitButton"),
            TarvikPopupGameExit.ShowPopup, null);
    }
}
