namespace Mirelglow;

/// <summary>How somebody looks while speaking.</summary>
public enum Face
{
    None = 0, Normal = 1, Happy = 2, Neutral = 3, Excited = 4, Confused = 5, Worried = 6, Sad = 7, Mischievous = 8, Grumpy = 9,
}
