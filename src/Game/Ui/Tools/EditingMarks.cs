namespace Mirelglow;

// Notes for whoever lays out a scene. They do nothing in play.

/// <summary>This object belongs on whole units.</summary>
public sealed class SnapToGrid : Component;

/// <summary>This widget is shown by its outline while the scene is laid out.</summary>
public sealed class WidgetSimpleOutline : Component;

/// <summary>The children of this object are kept in the order of their names.</summary>
public sealed class SceneObjectsAlphaNumericSort : Component;
