static class Garbage
{
    /// <summary>
    /// The bytes that some frames throw away whenever they run: the least of a few tries. What happens once is left out, such as a
    /// question to the server or the runtime's own work for a method that runs for the first time.
    /// </summary>
    public static long Of(Action frames)
    {
        long least = long.MaxValue;
        for (int tries = 0; tries < 4 && least > 0; tries++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            frames();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
