namespace Mirelglow.Tests;

/// <summary>What the tests of dialogues, guided steps and the tip share.</summary>
static class Guiding
{
    public static readonly CharacterQuoteRecord Mirel = new(CharacterKind.Mirel, "SayMap1_Mirel", Face.Happy),
        Rodivav = new(CharacterKind.Rodivav, "SayMap1_Rodivav", Face.None), Mom = new(CharacterKind.Mom, "SayMap2_6_Mom", Face.None);

    public static Overlay Guide => Overlay.instance!;
    public static Tooltip Tip => Guide.tooltip!;
    public static bool IsInterfaceShown => WorldMapLogic.instance!.Owner is { LocalScale.X: 1 } all && all.Get<Panel>()!.Alpha == 1;

    extension(Host host)
    {
        /// <summary>On nothing in particular, and waits for what follows.</summary>
        public void TapAnywhere()
        {
            host.Run(30);
            host.Input.Tap(Screen.Width * 0.9f, Screen.Height * 0.6f);
            host.Run(30);
        }

        /// <summary>Over a time longer than anybody goes without a blink.</summary>
        public long BytesAtRest() => Garbage.Of(() => host.Run(frames: 320));
    }
}
