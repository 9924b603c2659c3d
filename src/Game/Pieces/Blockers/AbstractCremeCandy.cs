namespace Mirelglow;

/// <summary>Creme loses a layer when something beside it dies.</summary>
public abstract class AbstractCremeCandy : Obstacle
{
    [NotStored] public ItemKind kind;
    /// <summary>What has hit it already; nothing hits twice.</summary>
    [NotStored] public List<int> combos = [];

    public virtual void ManualStart(Cell cell, ItemKind kind1) => throw new NotImplementedException();
    public virtual void OnKill(int? comboId) => throw new NotImplementedException();
    public override ItemKind GetKind() => kind;
}
