namespace Mirelglow;

public sealed partial class CitybuilderMapLogic
{
    public static void Cheats() { }
}
