namespace Mirelglow;

/// <summary>Creme that holds water back.</summary>
public sealed class WaterSource : CremeCandy
{
    public override void OnKill(int? comboId)
    {
        if (Cell != null) Logic.waterFlow?.Add(Cell.column, Cell.row, GateSide.Center);
        base.OnKill(comboId);
    }
}
