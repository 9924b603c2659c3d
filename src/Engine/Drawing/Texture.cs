namespace Glow;

public sealed class Texture;
