/*
 * Creates the comic when the scene starts, wires the buttons to it and runs its script. The
 * script's end, the skip button and Escape all lead to LoadNextLevel, where isLeaving lets only
 * one of them through.
 */
namespace Mirelglow;

/// <summary>Plays the comic of its scene. Then comes the level that waits behind it, or the menu.</summary>
public sealed class ComixRunner : Script
{
    public required ComixAbstract comixPrefab;

    /// <summary>The one leaves the comic, the other hurries its present step.</summary>
    public SceneObject? SkipButton, NextButton;

    /// <summary>Shown while the level loads.</summary>
    public SceneObject? LoadingIndicator;
    [NotStored] public ComixAbstract? comix;

    bool isLeaving;

    protected override void OnSceneStart()
    {
        if (GuiBase.screenManager is { } screen)
        {
            screen.onScreenSizeChanged += ResizeScreen;
            GuiBase.CheckOrAddUIRoot();
            screen.ResizeScreen();
        }
        ShowComix();
    }

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Escape)) LoadNextLevel();
    }

    /// <summary>
    /// The screen manager is reached statically and can outlive this scene, so without this it
    /// would go on calling a destroyed runner.
    /// </summary>
    protected override void OnDestroyed() => GuiBase.screenManager?.onScreenSizeChanged -= ResizeScreen;

    public void ResizeScreen() => GuiBase.UpdateResizeKoef();

    public void ShowComix()
    {
        // Must come before the buttons are wired, because the next button is bound to the method
        // of this very instance and not to the prefab's.
        comix = AddChild(GuiBase.GetPopupParent()!, comixPrefab);
        Offer(SkipButton, LoadNextLevel);
        Offer(NextButton, comix.SkipComixStep);
        comix.StartComix(LoadNextLevel);
    }

    static void Offer(SceneObject? button, Action action)
    {
        if (button == null) return;
        ComixAbstract.OnRelease(button, action);
        button.Active = true;
    }

    public void LoadNextLevel()
    {
        // A call under the preload screen is dropped before isLeaving is set, so a later tap or
        // Escape still works. Once set, the flag is not cleared here.
        if (isLeaving || PreloadScreen.IsShown()) return;
        isLeaving = true;
        if (The.scenesLogic.afterComixAction is not { } startLevel)
        {
            The.scenesLogic.LoadMenu();
            return;
        }
        LoadingIndicator?.Active = true;
        comix?.Owner.Active = false;
        SkipButton?.Active = false;
        NextButton?.Active = false;
        startLevel();
    }
}
