/*
 * Shows one page of screens at a time and keeps the bar and the back button in step. Add fills the
 * list and connects the controls; from then on Prev, Next and SetScroll all lead to SetActive.
 */
namespace Mirelglow;

/// <summary>Pages with a bar that shows how far the reader is.</summary>
public sealed class ScrollToggleList : Component
{
    public required ProgressBar progress;
    public required Button prevButton, nextButton;
    [NotStored] public List<SceneObject> screens = [];
    [NotStored] public int current;
    [NotStored] public bool enabledCallbacks = true;
    /// <summary>After the last page; without it the first one follows.</summary>
    [NotStored] public Action? onFinished;

    public void AddButton(SceneObject? item)
    {
        if (item == null) return;
        screens.Add(item);
        item.Active = false;
    }

    public void Add(List<SceneObject> tutorials)
    {
        foreach (var page in tutorials) AddButton(page);
        progress.Steps = tutorials.Count;
        SetActive(current);
        prevButton.OnClick.Set(Prev);
        nextButton.OnClick.Set(Next);
        progress.OnChange.Set(() => SetScroll(progress.Value));
    }

    public void SetActive(int newcurrent)
    {
        // Makes Prev on the first page do nothing.
        if (newcurrent < 0 || screens.Count == 0) return;
        if (newcurrent >= screens.Count)
        {
            if (onFinished != null)
            {
                // The last page stays open, and current does not change.
                onFinished();
                return;
            }
            newcurrent = 0;
        }
        screens[current].Active = false;
        current = newcurrent;
        screens[current].Active = true;
        UIUtils.SetEnabled(prevButton, current > 0);
        // Setting the bar may raise its OnChange; the flag keeps SetScroll from taking that for
        // the reader's move.
        enabledCallbacks = false;
        // The third of five pages gives 2 / 4 = 0.5; a single page counts as complete, which
        // avoids dividing by zero.
        progress.Value = screens.Count > 1 ? (float)current / (screens.Count - 1) : 1;
        enabledCallbacks = true;
    }

    public void Prev() => SetActive(current - 1);
    public void Next() => SetActive(current + 1);

    /// <summary>The reader moved the bar.</summary>
    public void SetScroll(float value)
    {
        if (enabledCallbacks) SetActive((int)MathF.Round((progress.Steps - 1) * value));
    }
}
