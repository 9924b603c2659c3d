namespace Mirelglow;

/// <summary>Kinds of scenes. The value is also the scene's place in the configuration's list.</summary>
public enum Scenes
{
    Loader = 0,
    Menu = 1,
    Game = 2,
    WorldMap = 3,
    Editor = 4,
    Starring = Editor,
    CustomScene1 = 5,
    CustomScene2 = 6,
    CustomScene3 = 7,
}
