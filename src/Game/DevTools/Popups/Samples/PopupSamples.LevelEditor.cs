/*
 * Opens the level editor popup without preparing a level or save.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<LevelEditorPopup>] static void OwnLevels() => LevelEditorPopup.ShowPopup();
}
