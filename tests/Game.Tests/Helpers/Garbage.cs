namespace Mirevale.Tests.Helpers;

/// <summary>Memory that the game asks for while it runs.</summary>
static class Garbage
{
    /// <summary>In bytes. The median: now and then the game saves, or the solver needs more room.</summary>
    public static long OfAFrame()
    {
        long[] bytes = new long[60];
        for (int i = 0; i < bytes.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Loop.Frame(Clock.Step);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes.Order().ElementAt(bytes.Length / 2);
    }
}
