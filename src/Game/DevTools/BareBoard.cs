namespace Mirelglow;

/// <summary>
/// A board without scenery, interface or popups, for tests and for the player that tries levels. Its pieces come from the
/// game's own templates, so it plays exactly like the one that players see.
/// </summary>
static class BareBoard
{
    public static GameLogic Open(LevelConfigAbstract level)
    {
        The.nextLevel = level;
        The.progress ??= The.setup.CreateDefaultSave();
        if (GamePrefabs.instance == null) Entity.Spawn(Assets.Load<SceneObject>("pieces/GamePrefabs") ?? throw new InvalidOperationException("The pieces have no templates."));
        var root = new SceneObject("Board") { Active = false };
        var board = root.Add<GameLogic>();
        board.Board = root;
        board.PiecesHolder = new SceneObject("Pieces", root);
        board.missionPopupAtStart = false;
        root.Active = true;
        return board;
    }
}
