namespace Mirevale.Tests.Helpers;

/// <summary>Measures how much memory the game allocates while it runs.</summary>
static class AllocationMeter
{
    /// <summary>Returns the median of 60 frames, because some save the game or need more memory for physics.</summary>
    public static long MeasureBytesPerFrame()
    {
        long[] bytes = new long[60];
        for (int i = 0; i < bytes.Length; i++)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            Loop.Frame(Clock.Step);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        }
        return bytes.Order().ElementAt(bytes.Length / 2);
    }
}
