namespace Mirelglow;

/// <summary>The last layer of creme.</summary>
public class CremeCandy : AbstractCremeCandy;
