/*
 * Lets the player cast a quest's spell by tracing a figure or by pressing the button. Init picks
 * the figure, lays a touch point on each of its corners and sets the allowed length. Each frame
 * Cast feeds the pointer's steps to Follow, which begins a stroke with CreateLine, extends it with
 * UpdateLine and closes it with Finish. If Compare accepts the stroke, Finish calls Consume, as
 * the button does; otherwise the line is recoloured and the player may try again.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Casts a spell, by its button or by a stroke that begins on the figure's first point, passes all others and ends on the last.
/// Lengths are in the figure's units, so that the window's size does not matter.
/// </summary>
public sealed class MagicPanel : RecipePanel
{
    // A stroke this much longer than allowed is a scribble, and is ended.
    const float ScribbleFactor = 1.5f;

    public List<Magic> magic = [];
    public SpellPoint? pointCollider;
    /// <summary>Its lines, the glow and the core, follow the stroke.</summary>
    public SceneObject? linePrefab;
    public SpellGuide? guide;
    /// <summary>The longest stroke that counts; 0 for the figure's length and the margin.</summary>
    public float distance;
    /// <summary>Percent.</summary>
    public int errorMargin = 10;
    /// <summary>Shorter moves add no point, so a trembling hand adds no length.</summary>
    public float pointDistance = 0.1f;
    public Button? castButton;
    /// <summary>One for each point that lights up, rising.</summary>
    public AudioClip[] pointSounds = [];
    public Color failedColor = Color.White;

    [NotStored] public Magic? current;
    /// <summary>
    /// In the order of the shape's points: the first one starts a stroke and the last one must end
    /// it.
    /// </summary>
    [NotStored] public List<SpellPoint> colliders = [];
    /// <summary>
    /// Where the pointer really was, even outside the figure's sprite; only the drawn line is
    /// clamped.
    /// </summary>
    [NotStored] public List<Vector2> fingerPositions = [];
    [NotStored] public float distanceOrig, lineLenght;
    [NotStored] public SceneObject? currentLine;

    readonly List<PolylineRenderer> lines = [];
    bool isDrawing;

    /// <summary>
    /// Without a cast button there is neither drawing nor casting, as its name is what the input
    /// lock is asked about.
    /// </summary>
    bool TakesInput =>
        castButton != null && IngamePopupGeneral.GetLastVisiblePopup() is { } top && top.IsActiveForMove() && Owner.IsBelow(top.Owner)
            && GuiBase.IsUIInputAllowedForElement(castButton.Name);

    public override void Init()
    {
        base.Init();
        castButton?.OnClick.Set(Consume);
        // The last figure that lists the quest wins; without a quest there is none.
        current = magic.FindLast(figure => quest != null && figure.forQuest.Contains(quest.GetQuestType()));
        foreach (var figure in magic) figure.Owner.Active = figure == current;
        guide?.Owner.Active = current != null;
        if (current?.shape is not { } shape) return;
        questLabel?.Text = Localization.Get(current.magicName);
        MarkPoints(current, shape.Points);
        guide?.Follow(shape.Points);
        float length = shape.Points.Zip(shape.Points.Skip(1), Vector3.Distance).Sum();
        // A length of 20 with a margin of 10 allows 20 + 20 / 100 * 10 = 22. A distance that is
        // set counts as it is, without the margin.
        distanceOrig = distance > 0 ? distance : length + length / 100 * errorMargin;
    }

    void MarkPoints(Magic figure, List<Vector3> points)
    {
        foreach (var old in colliders) Destroy(old.Owner);
        colliders.Clear();
        if (pointCollider == null) return;
        foreach (var place in points)
        {
            var point = AddChild(figure.Owner, pointCollider);
            point.Owner.LocalPosition = place;
            point.Owner.Active = true;
            colliders.Add(point);
        }
        colliders[0].IsLit = true;
    }

    protected override void OnFrame() => Cast();

    /// <summary>One frame of drawing.</summary>
    public void Cast()
    {
        if (current is not { ActiveAndEnabled: true } figure || GuiBase.UIRoot2D is not { } root) return;
        // A frame can hold several steps, and all are followed in turn. Steps with the pointer up
        // matter only while drawing, where they end the stroke.
        foreach (var step in Pointer.Track)
            if (isDrawing || step.IsDown) Follow(figure, step, figure.Owner.ToLocal(root.ScreenToWorld(step.Position)).AsVector2());
    }

    void Follow(Magic figure, PointerStep step, Vector2 place)
    {
        if (!isDrawing)
        {
            if (!TakesInput) return;
            // The pointer need not have gone down here: one that is already held and slides onto
            // the first point begins a stroke too. The hint below asks for a fresh press, so
            // holding does not repeat it.
            if (colliders[0].IsTouched(place, place)) CreateLine(place);
            else if (step.WentDown && figure.sprite?.LocalRect.Contains(place) == true) note?.Say("SpellBegin", "SpellHowTo");
            return;
        }
        // With 22 allowed, a stroke is cut off at 33; between the two it goes on but can no longer
        // count.
        bool isOver = !step.IsDown || lineLenght >= ScribbleFactor * distanceOrig;
        // The closing step is added however short it is, because Compare looks at the very last
        // position.
        if (isOver || Vector2.Distance(place, fingerPositions[^1]) > pointDistance) UpdateLine(place);
        if (isOver) Finish();
    }

    public void CreateLine(Vector2 place)
    {
        if (current == null || linePrefab == null) return;
        if (currentLine != null) Destroy(currentLine);
        currentLine = AddChild(current.Owner, linePrefab);
        lines.Clear();
        currentLine.AllInChildren(lines);
        fingerPositions.Clear();
        fingerPositions.Add(place);
        (lineLenght, isDrawing) = (0, true);
        foreach (var point in colliders) point.IsLit = false;
        guide?.Owner.Active = false;
        current.particles?.Play();
        // The start is thus stored twice. This adds no length, but it lights the first point,
        // which was put out just above.
        UpdateLine(place);
    }

    public void UpdateLine(Vector2 place)
    {
        var last = fingerPositions[^1];
        fingerPositions.Add(place);
        lineLenght += Vector2.Distance(last, place);
        for (int i = 0; i < colliders.Count; i++)
        {
            // The whole stretch since the last position is tested, so a fast stroke does not jump
            // over a point. The order in which points light up is not checked.
            if (colliders[i].IsLit || !colliders[i].IsTouched(last, place)) continue;
            colliders[i].IsLit = true;
            // Spreads the sounds over the points: with 4 sounds and 8 points, point 5 plays sound
            // 5 * 4 / 8 = 2.
            if (pointSounds.Length > 0) SoundUtils.PlaySound(pointSounds[i * pointSounds.Length / colliders.Count]);
        }
        var drawn = new Vector3(
            current?.sprite?.LocalRect is { } area ? Vector2.Clamp(place, new(area.X, area.Y), new(area.Right, area.Top)) : place, 0);
        foreach (var line in lines) line.Points.Add(drawn);
        current?.particles?.Owner.LocalPosition = drawn;
    }

    public void Finish()
    {
        isDrawing = false;
        current?.particles?.Stop();
        if (Compare())
        {
            Consume();
            return;
        }
        // Alphas are multiplied, so a faint glow stays fainter than the core: 0.4 with a failed
        // colour of 0.5 gives 0.2.
        foreach (var line in lines) line.StartColor = line.EndColor = failedColor.WithAlpha(line.StartColor.A * failedColor.A);
        foreach (var point in colliders) point.IsLit = point == colliders[0];
        guide?.Owner.Active = true;
        if (note == null) return;
        note.Say("SpellAgain", "SpellHowTo");
        if (note.icon != null) Refusal.Show(note.icon.Owner);
    }

    /// <summary>Whether the stroke is the figure.</summary>
    public bool Compare() =>
        lineLenght < distanceOrig && colliders.TrueForAll(static point => point.IsLit)
            && colliders[^1].IsTouched(fingerPositions[^1], fingerPositions[^1]);

    /// <summary>Casts the spell and hands over to the story.</summary>
    public void Consume()
    {
        if (!TakesInput || quest == null || !CheckPrice()) return;
        The.gameEventManager.Fire(new GameEventSpellCast());
        Pay();
        // Must come before the next popup is shown, or it would be closed as well.
        IngamePopupGeneral.CloseAll();
        SpellCastedPopup.Show(current?.magicName ?? "");
        onClose(quest.GetQuestType());
    }
}
