namespace Mirelglow;

public partial class ScenesLogic
{
    /// <summary>The main menu's play button.</summary>
    public void LoadMapOrGame(bool loadMap) => LoadCovered((int)Scenes.WorldMap);
}
