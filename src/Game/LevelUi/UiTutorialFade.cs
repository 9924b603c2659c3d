namespace Mirelglow;

/// <summary>Darkens what a lesson does not speak of.</summary>
public class UiTutorialFade : Component;
