namespace Mirelglow.Tests;

public class FindingTests
{
    [Test]
    public void Each_choice_narrows_a_search_for_components()
    {
        using var host = Host.Headless();
        SceneObject top = new("top"), child = new("child", top), deep = new("deep", child), hidden = new("hidden", top) { Active = false };
        foreach (var owner in new[] { top, child, deep, hidden }) owner.Add<SnapToGrid>();
        static string Names(SnapToGrid?[] found) => string.Join(' ', found.Select(mark => mark?.Name));

        Assert.That(Names(UIUtils.GetComponentsInChildren<SnapToGrid>(top, skipThis: true)), Is.EqualTo("child deep"));
        Assert.That(Names(UIUtils.GetComponentsInChildren<SnapToGrid>(top, includeInactive: true, onlyChildren: true)),
            Is.EqualTo("child hidden"));
        Assert.That(Names([UIUtils.GetComponent<SnapToGrid>(child), UIUtils.GetComponentInParent<SnapToGrid>(child, skipThis: true)]),
            Is.EqualTo("child top"));
        Assert.That(UIUtils.GetComponent<Component>(top, strict: true), Is.Null);
    }
}
