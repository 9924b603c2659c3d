using System.Numerics;

namespace Glow.Tests;

public class CopyTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    [Data] sealed class Goal
    {
        public int Count;
        public Goal? Next;
        public List<int> Steps { get; init; } = [];
    }

    sealed class Plain;

    [Shared] sealed record Info(string Sprite);

    sealed class Piece(Info info) : Component
    {
        public SceneObject? Inside, Outside;
        public Component? Part;
        public IEnumerable<SceneObject>? Parts;
        public Goal? First, Second;
        public Plain? Lost;
        public Action? Handler;
        public Vector3 Place;
        public readonly List<int> Numbers = [1];
        public HandlerList OnTouch { get; } = new();
        public void Touch() => Moves++;
        [Stored] string secret = "";
        [NotStored] public int Hits = 3;
        int moves;

        public string Sprite => info.Sprite;
        public string Secret { get => secret; set => secret = value; }
        public int Moves { get => moves; set => moves = value; }
    }

    [Test]
    public void A_copy_points_into_itself_and_shares_only_what_is_shared()
    {
        var outside = new SceneObject("outside");
        var root = new SceneObject("piece");
        var child = new SceneObject("child", root) { LocalPosition = new(1, 2, 3) };
        var goal = new Goal { Count = 5, Steps = { 7 } };
        goal.Next = goal;
        var piece = root.Add(new Piece(new Info("red"))
        {
            Inside = child, Outside = outside, Parts = new List<SceneObject> { root, outside },
            First = goal, Second = goal, Lost = new Plain(),
            Handler = () => { }, Place = Vector3.One, Secret = "yes", Hits = 1, Moves = 9, Numbers = { 2 },
        });
        piece.Part = piece;
        piece.OnTouch.Bind(piece, nameof(Piece.Touch));

        var copy = Entity.Spawn(piece);
        Assert.Multiple(() =>
        {
            Assert.That(copy.Owner != root && copy.Name == "piece" && copy.Sprite == "red");
            Assert.That(copy.Inside == copy.Owner.Child("child") && copy.Inside!.LocalPosition == child.LocalPosition && copy.Part == copy);
            Assert.That(copy.Outside == outside);
            Assert.That(copy.Parts, Is.EqualTo(new[] { copy.Owner, outside }).And.Not.SameAs(piece.Parts));
            Assert.That(copy.First, Is.Not.SameAs(goal).And.SameAs(copy.Second).And.SameAs(copy.First!.Next));
            Assert.That((copy.First!.Count, copy.First.Steps[0]), Is.EqualTo((5, 7)));
            Assert.That(copy.First.Steps, Is.Not.SameAs(goal.Steps));
            Assert.That(copy.Lost == null && copy.Handler == null);
            Assert.That((copy.Place, copy.Secret, copy.Hits, copy.Moves), Is.EqualTo((Vector3.One, "yes", 3, 0)));
            copy.OnTouch.Raise();
            Assert.That((copy.Moves, piece.Moves), Is.EqualTo((1, 9)), "a bound handler speaks to the copy");
            Assert.That(copy.Numbers, Is.EqualTo(new[] { 1, 2 }));
        });
    }

    [Test]
    public void A_copy_keeps_the_local_placement_or_takes_the_one_given()
    {
        var parent = new SceneObject("parent") { Position = new(10, 0, 0), LocalScale = new(2, -2, 0), Layer = 4 };
        var template = host.Assets.Template("t", () => new SceneObject("t") { LocalPosition = new(1, 1, 0), LocalScale = new(3, 3, 3) });
        Assert.That(Entity.Spawn(template, parent).Position, Is.EqualTo(new Vector3(12, -2, 0)));
        Assert.That(Entity.Spawn(template, parent, new(4, 4, 0), Quaternion.Identity).Position, Is.EqualTo(new Vector3(4, 4, 0)));
        var child = Entity.AddChild(parent, template);
        Assert.That((child.LocalPosition, child.LocalScale, child.Layer), Is.EqualTo((Vector3.Zero, Vector3.One, 4)));
    }

    [Test]
    public void A_copy_below_a_parent_is_awake_to_its_last_child()
    {
        var template = host.Assets.Template("t", () => new SceneObject("t"));
        _ = new SceneObject("child", template);
        var copy = Entity.Spawn(template, new SceneObject("parent"));
        Assert.That(copy.Child("child")!.ActiveInTree);
    }
}
