/*
 * Builds a fixed, heavy scene in its constructor and lets the benchmark change the load
 * afterwards: sprites moving, sprites at rest, or sprites without the interface. Sprites and
 * interface have a camera each, kept apart by layers. The movers are kept in a list so that
 * SetMoving can switch them together.
 */
using System.Numerics;
using Glow;
using SkiaSharp;

namespace Benchmarks;

/// <summary>1,000 moving sprites, 100 labels and 20 panels.</summary>
sealed class BusyScene
{
    readonly List<Mover> movers = [];
    readonly SceneObject interfaceRoot;

    public BusyScene()
    {
        Font.Default = Font.FromFile(Path.Combine(AppContext.BaseDirectory, "Roboto-Black.ttf"));
        Picture = new Texture(128, 128);
        Picture.Paint(static canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.Orange, IsAntialias = true };
            canvas.DrawCircle(64, 64, 60, paint);
        });
        var sprite = Sprite.FromTexture(Picture);

        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (camera.ClearColor, camera.Layers) = (new Color(0.2f, 0.2f, 0.4f), 1);
        for (int i = 0; i < 1000; i++)
        {
            // Rows of 25, 0.45 apart: sprite 0 stands at (-5.4, -9), sprite 999 at (5.4, 8.55).
            var target = new SceneObject("sprite") { LocalPosition = new(i % 25 * 0.45f - 5.4f, i / 25 * 0.45f - 9, 0) };
            target.Add<SpriteRenderer>().Sprite = sprite;
            movers.Add(target.Add<Mover>());
        }

        interfaceRoot = new SceneObject("interface") { LocalPosition = new(5000, 5000, 0), Layer = 5 };
        interfaceRoot.Add<UiRoot>();
        // Layers is a mask of bits: 1 << 5 takes in layer 5, which the first camera's mask of 1
        // leaves out.
        var eye = new SceneObject("eye", interfaceRoot) { Layer = 5 }.Add<Camera>();
        (eye.Size, eye.Layers, eye.Order, eye.Near) = (1, 1 << 5, 1, -10);
        for (int p = 0; p < 20; p++)
        {
            // Four to a row: x runs from -255 to 255, y from -440 to 440.
            var panel = new SceneObject("panel", interfaceRoot) { LocalPosition = new(p % 4 * 170 - 255, p / 4 * 220 - 440, 0), Layer = 5 };
            panel.Add<Panel>().Depth = p;
            for (int i = 0; i < 5; i++)
            {
                var label = new SceneObject("label", panel) { LocalPosition = new(0, i * 40 - 80, 0), Layer = 5 }.Add<LabelWidget>();
                (label.Text, label.Style, label.Width, label.Height) = ($"Score {p * 5 + i}", TextStyle.Candy(30, Color.Black), 160, 40);
            }
        }
    }

    public Texture Picture { get; }

    public void Rest() => SetMoving(false);
    public void MoveOn() => SetMoving(true);

    /// <summary>
    /// Nothing here shows the interface again, so this has to be the last phase that is measured.
    /// </summary>
    public void KeepSprites() => interfaceRoot.Active = false;

    void SetMoving(bool moving)
    {
        foreach (var mover in movers) mover.Enabled = moving;
    }

    sealed class Mover : Component
    {
        Vector3 home;

        protected override void OnSceneStart() => home = Owner.LocalPosition;
        /// <summary>
        /// Counted from home and not from the last position, so that the sway never drifts. Adding
        /// home.X puts the columns out of step.
        /// </summary>
        protected override void OnFrame() => Owner.LocalPosition = home + new Vector3(MathF.Sin((float)Clock.Scaled + home.X), 0, 0);
    }
}
