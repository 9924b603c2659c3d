/*
 * Prepares the game's levels, services and save as the main menu is created, then starts the menu
 * music and runs the cheats each frame. The play button passes on to the scenes logic.
 */
namespace Mirelglow;

/// <summary>The main menu's controller.</summary>
[HookOrder(-100)]
public sealed class MainMenuLogic : Component
{
    public Button? playButton;

    protected override void OnCreated()
    {
        GlobalLogic.ResetPause();
        GlobalLogic.CheckGameKind();
        AllLevels.InitializeLevels();
        Integration.Init();
        Saves.LoadSaveOrCreateNew();
        GlobalLogic.ClearTempBoosters();
        // Bound last, so a press reaches Play only after the levels and the save are set up.
        playButton?.OnClick.Set(Play);
    }

    protected override void OnSceneStart() => Music.Play(MusicTrackKind.MainMenu);

    protected override void OnFrame() => GlobalLogic.Cheats();

    void Play() => The.scenesLogic.LoadNextUnlockedLevel();

    public static void Pause() { }
    public static void Unpause() { }

    /// <summary>Moves the menu out of sight and back, in so many seconds.</summary>
    public static void HideUI(float time) { }
    public static void UnhideUI(float time) { }
}
