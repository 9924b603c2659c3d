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

    /// <summary>By its number on this map.</summary>
    public static LevelButtonNewEngine Level(int index) => (LevelButtonNewEngine)Map.GetLevelButtonList()[index - 1]!;

    public static Vector2 OnScreen(SceneObject thing) => Camera.Main!.WorldToScreen(thing.Position).AsVector2();

    extension(Host host)
    {
        /// <summary>Until it stands there uncovered.</summary>
        public void UntilScene(string name) => host.Until(() => Stage.ActiveName == name && !PreloadScreen.IsShown(), Minute, name);

        /// <summary>Until it can be pressed.</summary>
        public T UntilPopup<T>(int frames = Minute) where T : IngamePopup
        {
            host.Until(() => IngamePopupGeneral.GetLastVisiblePopup() is T { popupShown: true, disableCollider.Active: false },
                frames, typeof(T).Name);
            return (T)IngamePopupGeneral.GetLastVisiblePopup()!;
        }

        public void EnterMapFromMenu()
        {
            host.Until(() => MainMenuUi.instance?.playButton is { ActiveAndEnabled: true, Owner.LocalScale.X: > 0.9f });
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

        /// <summary>Looks for it first, as a player would.</summary>
        public void TapOnMap(Component thing)
        {
            Map.JumpToObject(thing.Owner);
            host.Run(2);
            host.Input.Tap(thing);
        }
    }
}
