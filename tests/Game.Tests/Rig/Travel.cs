using System.Numerics;

namespace Mirelglow.Tests;

/// <summary>A player's steps from screen to screen.</summary>
static class Travel
{
    const int Minute = 3600;

    public static CampaignMapEngine Map => CampaignMapEngine.instance!;
    public static Vector2 View => Map.GetCurrentPosAbsolute();
    public static Button PlayButton => WorldMapLogic.instance!.PlayButton!;

    /// <summary>A scene of the game, for a player who has won all levels before this one.</summary>
    public static Host Open(string scene, int reached, (int, int)? size = null)
    {
        var host = Host.Headless(size: size);
        Assert.That(MadeUpProgress.TryReach(reached));
        Stage.LoadScene(scene);
        host.Run(3);
        return host;
    }

    /// <summary>Of a level of a place, counted over all places: it grows with each level that an earlier one gets.</summary>
    public static int NumberOf(int place, int level) =>
        Backend.GameNames.Levels.TakeWhile(found => found.Id != $"{EnumText.Name((Campaign)place)}-{level}").Count() + 1;

    /// <summary>What a player has reached who has won all.</summary>
    public static int TheEnd => Backend.GameNames.Levels.Count + 1;

    /// <summary>By its number on this map.</summary>
    public static LevelButtonNewEngine Level(int index) => (LevelButtonNewEngine)Map.GetLevelButtonList()[index - 1]!;

    public static Vector2 OnScreen(SceneObject thing) => Camera.Main!.WorldToScreen(thing.Position).AsVector2();

    /// <summary>It must be of that class, but may still be on its way.</summary>
    public static T TopPopup<T>() where T : IngamePopupGeneral => (T)IngamePopupGeneral.GetLastVisiblePopup()!;

    /// <summary>With all stars, and with nothing else that the story would have brought.</summary>
    public static void WinLevelsBefore(int number)
    {
        for (int i = 1; i < number; i++)
            if (AllLevels.FindLevel(i)!.levelParameters is { } place) ProgressLogic.SetLevelCompleted(place.campaign, place.index, 100_000);
    }

    extension(Host host)
    {
        /// <summary>Until it stands there uncovered.</summary>
        public void UntilScene(string name) => host.Until(() => Stage.ActiveName == name && !PreloadScreen.IsShown(), Minute, name);

        /// <summary>Until it can be pressed.</summary>
        public T UntilPopup<T>(int frames = Minute) where T : IngamePopupGeneral
        {
            host.Until(() => IngamePopupGeneral.GetLastVisiblePopup() is T { popupShown: true, disableCollider.Active: false },
                frames, typeof(T).Name);
            return TopPopup<T>();
        }

        /// <summary>Until the board has started, and no popup lies over it.</summary>
        public void UntilLevelRuns() =>
            host.Until(() => The.gameLogic is { gameStarted: true, gameEnded: false } && !IngamePopupGeneral.PopupsShown(), Minute);

        /// <summary>With three lives, by the button of the popup that stands before the level.</summary>
        public void StartLevel(int number)
        {
            Wealth.Set(WealthType.LIVES, 3);
            DifficultySelectorPopup.ShowPopup(AllLevels.FindLevel(number)!, null);
            host.Input.Tap(host.UntilPopup<DifficultySelectorPopup>().PlayButton!);
            host.UntilLevelRuns();
        }

        public void UntilMenuIsReady() =>
            host.Until(() => MainMenuUi.instance?.playButton is { ActiveAndEnabled: true, Owner.LocalScale.X: > 0.9f });

        public void EnterMapFromMenu()
        {
            host.UntilMenuIsReady();
            host.Input.Tap(MainMenuUi.instance!.playButton!);
            host.Run(20);
            if (IngamePopupGeneral.GetLastVisiblePopup() is VideoPopup opening) host.Input.Tap(opening.CloseButton!);
            host.Until(() => WorldMapLogic.instance != null && !PreloadScreen.IsShown());
        }

        /// <summary>As far as the popup that starts the next level.</summary>
        public void PlayFromMenu()
        {
            host.EnterMapFromMenu();
            host.Input.Tap(PlayButton);
        }

        /// <summary>Looks for it first, as a player would, and lets go what has just stood before it.</summary>
        public void TapOnMap(Component thing)
        {
            Map.JumpToObject(thing.Owner);
            host.Run(2);
            host.Until(() => (host.Pointer.TargetAt(HostInput.PlaceOf(thing)) as SceneObject)?.Get<StrayPresses>() == null, frames: 60);
            host.Input.Tap(thing);
        }
    }
}
