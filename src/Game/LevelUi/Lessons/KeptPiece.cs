namespace Mirelglow;

/// <summary>In a lesson's picture: the piece that the level wants to see on the board, as its goal shows it.</summary>
public sealed class KeptPiece : Component
{
    protected override void OnCreated()
    {
        if (The.level?.allWinTargets.FirstOrDefault(static goal => goal.WinCondition == WinCondition.ShowTargetItems)?.TargetPieces
            is [{ } piece, ..]) Get<SpriteWidget>()!.SpriteName = GameLogic.GetSprite(piece.ItemKind, The.levelCampaign, piece.Color);
    }
}
