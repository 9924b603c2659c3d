/*
 * Measures one thing after another on one window and one host: loading scenes, the busy scene in
 * its three states, then the hand-drawn sprites. FrameTimer runs the host's frames and draws them
 * through the platform. Each Measure overwrites the figures of the last, so they are printed or
 * stored in between, and those of the warm-up runs are dropped.
 */
using System.Diagnostics;
using System.Globalization;
using Benchmarks;
using Glow;
using SkiaSharp;

// Processor time for a frame of a busy scene, next to the same sprites drawn by hand. Prints "name: value" lines.
// Run it in Release; SDL_VIDEO_DRIVER=offscreen needs no display. With the argument "server" it puts the game server under load instead.
const int WarmUp = 200, Frames = 600;

using var folder = DataFolder.Temporary();
if (args is ["server"])
{
    await ServerLoad.Run(Print);
    return;
}

using var platform = new DesktopPlatform("Benchmarks", folder, (720, 1280), SKColors.Black);
using var host = new Host(platform, seed: 1);
// The block ends here so that the loaded objects are destroyed before the busy scene is built and
// don't weigh on its figures.
using (var scenes = new SceneFiles(host))
{
    scenes.Load("Small");                                              // as in a game, it is not the first scene of all
    Print("load_2000_ms", scenes.Load("Large"));
    Print("load_2000_again_ms", scenes.Load("Large"));
}
var scene = new BusyScene();
var hand = new HandDrawn(scene.Picture);
var timer = new FrameTimer(platform, host, hand);

timer.Measure(WarmUp);
timer.Measure(Frames);
Print("update_ms", timer.Update);
Print("record_ms", timer.Record);
Print("frame_bytes_moving", timer.Bytes);
Print("calls", SceneView.Current.CallCount);

scene.Rest();
timer.Measure(WarmUp);
timer.Measure(Frames);
Print("resting_update_ms", timer.Update);
Print("resting_record_ms", timer.Record);
Print("frame_bytes_resting", timer.Bytes);
// The hand-drawn sprites move too, so these have to move again before the two are compared.
scene.MoveOn();

scene.KeepSprites();
timer.Measure(WarmUp);
timer.Measure(Frames);
// Stored now, as the next Measure overwrites both. Update counts here because the hand-drawn
// version moves its sprites within Draw, so its Record holds both kinds of work.
double sprites = timer.Update + timer.Record;
timer.DrawsByHand = true;
timer.Measure(WarmUp);
timer.Measure(Frames);
Print("sprites_ms", sprites);
Print("sprites_by_hand_ms", timer.Record);
Print("sprites_to_hand", sprites / timer.Record);

// The invariant culture keeps the decimal point on every machine. Up to three decimals are
// written: 1.5 stays 1.5, and 0.0004 becomes 0.
static void Print(string name, double value) => Console.WriteLine($"{name}: {value.ToString("0.###", CultureInfo.InvariantCulture)}");

namespace Benchmarks
{
    /// <summary>Runs frames on the window's own surface and keeps the medians.</summary>
    sealed class FrameTimer(DesktopPlatform platform, Host host, HandDrawn hand) : IFrameDriver
    {
        long drawTicks, drawBytes;

        /// <summary>
        /// Swaps the drawing only: the host goes on running its frames, so Update still measures
        /// the engine.
        /// </summary>
        public bool DrawsByHand { get; set; }
        public double Update { get; private set; }
        public double Record { get; private set; }
        public double Bytes { get; private set; }

        public void Measure(int frames)
        {
            double[] update = new double[frames];
            double[] record = new double[frames];
            long bytes = 0;
            for (int i = 0; i < frames; i++)
            {
                long bytesBefore = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                RunFrame(new FrameInput { Screen = platform.Screen, UtcNow = DateTime.UnixEpoch, RealDelta = 1 / 60.0 });
                update[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                bytes += GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
                // This calls back to Draw, which leaves its ticks and bytes in the fields read
                // below. What the platform does around that call isn't timed.
                platform.DrawPicture(this);
                record[i] = drawTicks * 1000.0 / Stopwatch.Frequency;
                bytes += drawBytes;
            }
            // Sorted so that the middle entry is the median, entry 300 of 600. Bytes are a mean
            // instead. There has to be at least one frame.
            Array.Sort(update);
            Array.Sort(record);
            (Update, Record, Bytes) = (update[frames / 2], record[frames / 2], (double)bytes / frames);
        }

        public void RunFrame(in FrameInput input) => host.RunFrame(input);

        public void Draw(SKCanvas canvas, int width, int height)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            if (DrawsByHand) hand.Draw(canvas);
            else host.Draw(canvas, width, height);
            drawTicks = Stopwatch.GetTimestamp() - start;
            drawBytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        }
    }
}
