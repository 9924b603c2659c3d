/*
 * Answers null for every building kind, so callers must do without a picture.
 */
namespace Mirelglow;

public sealed partial class GamePrefabsCitybuilder
{
    public Sprite? GetImageForBuilding(BuildingKind buildingKind) => null;
}
