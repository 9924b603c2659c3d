namespace Mirelglow;

/// <summary>The keys that the editor puts together, for the content check.</summary>
sealed class EditorTextKeys : IComposedTextKeys
{
    public IEnumerable<string> Keys =>
    [
        .. Named<LevelEditorMenu>("Editor"),
        .. Named("EditorMode", LevelEditorMode.Gates),
        .. Named("EditorHint", LevelEditorMode.Gates, LevelEditorMode.Palette, LevelEditorMode.Options),
        .. Named("EditorProblem", LevelProblem.None),
        .. Named("Win", WinCondition.None),
        .. Named("Brush", BrushKind.None, BrushKind.Candy, BrushKind.Jelly, BrushKind.Gravity),
        .. from piece in PieceSetup.All where piece.Has(PieceTraits.HasBrush) select "Brush" + EnumText.Name(piece.Kind),
        .. Named<CellKind>("Brush"),
        .. Named<GravityDirection>("Brush"),
        .. Palette.Colours.Select(static colour => $"BrushColour{(int)colour}"),
    ];

    static IEnumerable<string> Named<T>(string prefix, params T[] leftOut) where T : struct, Enum =>
        EnumText.Values<T>().Except(leftOut).Select(member => prefix + EnumText.Name(member));
}
