namespace Mirelglow;

/// <summary>The water as a picture over the board.</summary>
public sealed class WaterFlowShader : WaterFlow
{
    public SceneObject? planeTemplate;
    public Color waterColor;

    protected override void FillCellFull(int x, int y) => throw new NotImplementedException();
    protected override void FillCellPartially(int x, int y, float t) => throw new NotImplementedException();
    protected override void OnFilledBigCell(int i, int j) { }
}
