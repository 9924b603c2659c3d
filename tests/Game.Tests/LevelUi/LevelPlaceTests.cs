using System.Numerics;

namespace Mirelglow.Tests;

public class LevelPlaceTests
{
    [TestCase(1280, 800)]
    [TestCase(1920, 1080)]
    [TestCase(1200, 900)]
    public void In_wide_windows_the_board_has_the_room_beside_the_interface(int width, int height)
    {
        using var host = Host.Headless(seed: 1, size: (width, height));
        AllLevels.InitializeLevels();
        (The.nextLevel, The.gameKind, The.progress) = (AllLevels.FindLevel(9), GameKind.Campaign, The.setup.CreateDefaultSave());
        Stage.LoadScene("Game");
        host.Until(static () => The.gameLogic is { gameStarted: true }, 2000);
        host.Run(10);

        // All in shares of the window.
        var board = The.gameLogic!.Owner;
        float halfBoard = The.level!.numberOfColumns * board.WorldScale.X / 2 / UIUtils.GetCameraWidth();
        float boardCentre = Camera.Main!.WorldToViewport(board.Position).X;
        var plate = GameGui.instance!.topPanel!.Child("Plate")!;
        float halfPlate = plate.Get<Widget>()!.Width * plate.Parent!.LocalScale.X / 2;
        float plateRight = 0.5f + (GuiBase.UIRoot2D!.Owner.ToLocal(plate.Position).X + halfPlate) / GuiBase.GetUIRootWidth();
        Assert.That(boardCentre - halfBoard, Is.GreaterThan(plateRight));
        Assert.That(boardCentre + halfBoard, Is.LessThan(1));
        Assert.That(halfBoard * 2 * width, Is.GreaterThan(0.5f * height), "and is no smaller than it would be below it");
    }

    // In units of the interface.
    [TestCase(720, 1280, false, 660)]
    [TestCase(720, 1600, false, 660)]
    [TestCase(1024, 1280, false, 850)]
    [TestCase(960, 960, false, 610)]
    [TestCase(1280, 960, true, 710)]
    [TestCase(1707, 960, true, 880)]
    public void A_wide_window_has_the_interface_beside_the_board(int width, int height, bool isBeside, int leastSide)
    {
        var layout = LevelLayout.For(new(width, height));
        Assert.That(layout.IsBeside, Is.EqualTo(isBeside));
        Assert.That(Math.Min(layout.BoardRoom.X, layout.BoardRoom.Y), Is.AtLeast(leastSide));
        var margin = (new Vector2(width, height) - layout.BoardRoom) / 2 - Vector2.Abs(layout.BoardCentre);
        Assert.That(Math.Min(margin.X, margin.Y), Is.AtLeast(30), "and never touches the window's edge");
    }

    [TestCase(720, 1280)]
    [TestCase(1366, 768)]
    public void The_plan_of_a_board_that_scrolls_stays_in_its_frame(int width, int height)
    {
        using var host = Host.Headless(scene: "Menu", seed: 1, size: (width, height));
        AllLevels.InitializeLevels();
        host.Run(2);
        DifficultySelectorPopup.ShowPopup(AllLevels.FindLevel(80)!, null);
        var plan = host.UntilPopup<DifficultySelectorPopup>().minimap!.Owner;
        host.Run(60);
        var frame = plan.Parent!.Get<Widget>()!.WorldCorners;
        var (low, high) = (frame.Min(static corner => corner.Y), frame.Max(static corner => corner.Y));
        Assert.That(plan.AllInChildren<CellConfigSprite>().SelectMany(static square => square.ground!.WorldCorners.Select(corner => corner.Y)),
            Is.Not.Empty.And.All.InRange(low, high));
    }
}
