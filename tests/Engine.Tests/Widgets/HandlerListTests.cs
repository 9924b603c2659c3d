namespace Glow.Tests;

public class HandlerListTests
{
    readonly List<string> said = [];

    string Raise(HandlerList list)
    {
        said.Clear();
        list.Raise();
        return string.Join(" ", said);
    }

    [Test]
    public void Setting_replaces_adding_appends_and_one_shots_run_once()
    {
        using var host = Host.Headless();
        var list = new HandlerList();
        list.Add(() => said.Add("a"));
        list.AddOnce(() => said.Add("b"));
        list.Add(() => said.Add("c"));
        Assert.That((Raise(list), Raise(list)), Is.EqualTo(("a b c", "a c")));
        list.SetOnce(() => { said.Add("d"); list.Raise(); });
        Assert.That((Raise(list), Raise(list)), Is.EqualTo(("d", "")));
        list.Set(() => { list.Set(() => said.Add("f")); said.Add("e"); });
        list.Add(() => said.Add("g"));
        Assert.That((Raise(list), Raise(list)), Is.EqualTo(("e g", "f")), "a running call keeps the list in force when it began");
    }

    sealed class Door : Component
    {
        public HandlerList OnKnock = new();
        public int Opened { get; private set; }
        public void Open() => Opened++;
    }

    [Test]
    public void A_copy_keeps_what_content_bound_and_not_what_code_added()
    {
        using var host = Host.Headless();
        var door = new SceneObject("door").Add<Door>();
        door.OnKnock.Bind(door, nameof(Door.Open));
        door.OnKnock.Add(() => said.Add("lambda"));
        var copy = Entity.Spawn(door);
        Assert.That(Raise(copy.OnKnock), Is.Empty);
        Assert.That((door.Opened, copy.Opened), Is.EqualTo((0, 1)));
    }
}
