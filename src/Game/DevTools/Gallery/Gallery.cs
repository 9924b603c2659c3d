/*
 * Switches between the pages of the gallery, plays the victory popup over them and prepares the
 * exhibits that need code. Pages and Tabs are parallel lists: Show turns on one page, brightens
 * the tab with the same index and remembers the index in shown. ShowWin hides that page without
 * changing shown, so ClosePopup can return to it. OnSceneStart sets up tips, easing tracks and
 * list rows before it opens the first page.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Leads through the pages of the gallery, where we look at every part of the interface.</summary>
public sealed class Gallery : Component
{
    public List<SceneObject> Pages = [], Tabs = [];
    public required SceneObject Top, Popup, Cover, Tracks;
    public required RecycledList Rows;

    /// <summary>
    /// A row takes its picture and its name by the same index, so the two arrays have to keep the
    /// same order.
    /// </summary>
    static readonly string[] prizes = ["icon-gold-big", "icon-ruby-big", "icon-key", "star-big", "icon-life-big", "HarvestNone"];
    static readonly string[] names = ["Gold", "Rubies", "Keys", "Stars", "Lives", "Herbs"];
    int shown;

    /// <summary>
    /// The numbers of these five methods are positions in Pages, so the order of that list in the
    /// scene decides what each one opens.
    /// </summary>
    public void ShowParts() => Show(0);
    public void ShowTexts() => Show(1);
    public void ShowMotion() => Show(2);
    public void ShowLists() => Show(3);
    public void ShowScreens() => Show(4);

    public void ShowWin()
    {
        Pages[shown].Active = Top.Active = false;
        Cover.Active = Popup.Active = true;
        // Begin is given the value at the end; from is set afterwards, so the fade starts at
        // nothing each time the popup opens.
        TweenAlpha.Begin(Cover, 0.2f, 1).from = 0;
        Swell(Popup, 0.7f, 1.05f, 0.28f, 0);
        var stars = Popup.Child("Frame/Stars")!.Children;
        // Of three stars the middle one comes last: the delays are 0.3, 0.74 and 0.52 seconds.
        for (int i = 0; i < stars.Count; i++) Swell(stars[i], 1.6f, 0.94f, 0.22f, 0.3f + 0.22f * (i == 1 ? 2 : i / 2));
        var score = Popup.Child("Frame/Score")!.Get<LabelWidget>()!;
        ValueTween.Number(Popup, 0, 24380, 0.6, value => score.Text = ((int)value).ToString("#,0").Replace(',', ' '))
            .RealTime().Ease(ValueEase.QuadOut);
        if (Camera.Main is { } camera) camera.Blur = 5;
    }

    public void ClosePopup()
    {
        TweenAlpha.Begin(Cover, 0.14f, 0);
        // The popup has to stay active until its fade is over, so hiding it and bringing back the
        // page wait for the end of the tween.
        TweenAlpha.Begin(Popup, 0.14f, 0).OnFinished.SetOnce(() =>
        {
            Cover.Active = Popup.Active = false;
            Top.Active = true;
            Show(shown);
        });
        if (Camera.Main is { } camera) camera.Blur = 0;
    }

    protected override void OnSceneStart()
    {
        foreach (var (slot, text) in new[] { ("Gold", "60 pieces of gold"), ("Herb", "2 healing herbs"), ("Key", "Opens a chest") })
        {
            var listener = PointerListener.On(Pages[0].Child(slot)!);
            listener.Owner.Add<BoxCollider>().Size = new Vector2(128, 124);
            listener.Tooltip += show => HoverTip.Show(show ? text : "");
        }
        Pages[0].Child("Held")!.Get<Button>()!.SetState(ButtonState.Pressed, instantly: true);
        foreach (var track in Tracks.Children) Run(track);
        // Rows are used again for other indices, so each call sets the picture, the name and the
        // count anew. Index 7 shows the second prize, "Rubies of day 8" and a count of 53.
        Rows.Fill = (row, index) =>
        {
            row.Child("Icon")!.Get<Sprite2DWidget>()!.Sprite = Assets.Load<Sprite>(prizes[index % prizes.Length]);
            row.Child("Text")!.Get<LabelWidget>()!.Text = $"{names[index % names.Length]} of day {index + 1}";
            row.Child("Count")!.Get<LabelWidget>()!.Text = $"{(index * 7 + 3) % 60 + 1}";
        };
        Rows.Count = 60;
        Show(0);
    }

    void Show(int page)
    {
        shown = page;
        for (int i = 0; i < Pages.Count; i++)
        {
            Pages[i].Active = i == page;
            var tab = Tabs[i].Get<Button>()!;
            tab.DefaultColor = tab.HoverColor = i == page ? Color.White : new Color(0.72f, 0.66f, 0.88f);
            tab.SetState(ButtonState.Normal);
            Tabs[i].Child("Sign")!.Get<Widget>()!.Alpha = i == page ? 1 : 0.7f;
        }
        TweenAlpha.Begin(Pages[page], 0.15f, 1).from = 0;
    }

    static void Run(SceneObject track)
    {
        var tween = TweenPosition.Begin(track.Child("Candy")!, 1.6f, new Vector3(270, 0, 0));
        // The name of the track chooses the easing. A name that is no EaseMethod throws here.
        tween.Method = Enum.Parse<EaseMethod>(track.Name);
        tween.Style = PlayStyle.PingPong;
    }

    // Past its size and back to it.
    static void Swell(SceneObject target, float from, float past, float seconds, float delay)
    {
        var tween = TweenScale.Begin(target, seconds, Vector3.One);
        tween.from = new Vector3(from);
        tween.Delay = delay;
        // The curve runs from 0 at the first size to 1 at full size, so the overshoot is converted
        // to that scale. From 0.7 past 1.05 it is 0.35 / 0.3, about 1.17; from 1.6 past 0.94 it is
        // 1.1. A start size of exactly 1 would divide by zero.
        tween.Curve = AnimationCurve.Smooth((0, 0), (0.64f, (past - from) / (1 - from)), (1, 1));
        var fade = TweenAlpha.Begin(target, 0.1f, 1);
        (fade.from, fade.Delay) = (0, delay);
    }
}
