using System.Text;

namespace Mirelglow;

public partial class LevelConfig
{
    public override string GetFullTargetText() => throw new NotImplementedException();
    public override string GetShortTargetText() => throw new NotImplementedException();
    public override string GetLostTargetText(LostCondition lostCondition) => throw new NotImplementedException();

    public override string GetWinConditionDescription()
    {
        var text = new StringBuilder($"Level: {levelParameters?.index ?? 0}");
        foreach (WinTarget target in allWinTargets)
        {
            text.Append(EnumText.Name(target.WinCondition));
            foreach (ItemCount? item in target.TargetPieces)
                if (item != null) text.Append($", {EnumText.Name(item.ItemKind)} {EnumText.Name(item.Color)} x {item.Count}");
            text.Append(';');
        }
        return text.ToString();
    }
}
