namespace Glow;
public abstract class Entity { }
