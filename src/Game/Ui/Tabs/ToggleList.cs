/*
 * Makes a dot from togglePrefab for each page and lays the dots out between the arrows. Each dot
 * holds its page in ToggledObjects, so the pages are switched by way of the dots. Add builds the
 * row and connects the arrows, which move current and turn on its dot.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A row of dots, one for each page, between two arrows.</summary>
public sealed class ToggleList : Component
{
    const float Step = 38, ButtonGap = 50;

    /// <summary>One dot.</summary>
    public required Toggle togglePrefab;
    public required Button prevButton, nextButton;
    [NotStored] public List<Toggle> toggles = [];
    [NotStored] public int current;

    /// <summary>
    /// The prefab only serves as a pattern; AddButton activates each copy.
    /// </summary>
    protected override void OnCreated() => togglePrefab.Owner.Active = false;

    public void AddButton(SceneObject? item)
    {
        if (item == null) return;
        var toggle = AddChild(Owner, togglePrefab);
        var page = toggle.Owner.GetOrAdd<ToggledObjects>();
        (page.WhileOn, page.WhileOff) = ([item], []);
        toggle.Owner.Active = true;
        item.Active = toggle.Value;
        toggles.Add(toggle);
    }

    public void Add(List<SceneObject> tutorials)
    {
        foreach (var page in tutorials) AddButton(page);
        SetActive(current);
        prevButton.OnClick.Set(Prev);
        nextButton.OnClick.Set(Next);
        // Needs the final number of dots, which sets the row's width.
        UpdatePositions();
    }

    public void SetActive(int i)
    {
        if (i >= 0 && i < toggles.Count) toggles[i].Value = true;
    }

    /// <summary>
    /// Goes round at the ends: from the first of four pages back to index 3.
    /// </summary>
    public void Prev() => Go(current == 0 ? toggles.Count - 1 : current - 1);
    public void Next() => Go(current + 1 >= toggles.Count ? 0 : current + 1);

    void Go(int page)
    {
        current = page;
        SetActive(page);
    }

    public void UpdatePositions()
    {
        // Four dots give half = 76: the dots stand at -76, -38, 0 and 38, the arrows at -164 and
        // 126, each 88 from its nearest dot.
        float half = toggles.Count * 0.5f * Step;
        prevButton.Owner.LocalPosition = new Vector3(-Step - half - ButtonGap, 0, 0);
        for (int i = 0; i < toggles.Count; i++) toggles[i].Owner.LocalPosition = new Vector3(Step * i - half, 0, 0);
        nextButton.Owner.LocalPosition = new Vector3(Step * toggles.Count - half + ButtonGap, 0, 0);
    }
}
