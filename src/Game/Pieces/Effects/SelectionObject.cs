namespace Mirelglow;

/// <summary>The light round a held candy: whoever tries out other pictures finds it by this.</summary>
public sealed class SelectionObject : Component;
