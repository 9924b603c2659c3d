namespace Mirelglow;

/// <summary>A line candy without a colour that goes off by a tap or any swap.</summary>
public sealed class LineBomb : LineCandy
{
    public void ManualStart(Cell cell, LineCandyOrientation orientation1, bool silent) => throw new NotImplementedException();
    public override bool CanExplodeOnSpotInternal() => true;
}
