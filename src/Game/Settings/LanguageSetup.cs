namespace Mirelglow;

/// <summary>The languages that the game offers.</summary>
public sealed class LanguageSetup;
