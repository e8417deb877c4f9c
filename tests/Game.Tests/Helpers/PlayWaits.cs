using Engine;

namespace Mirevale.Tests.Helpers;

static class PlayWaits
{
    /// <summary>Plays on until the work is done.</summary>
    public static T Result<T>(this Play play, Task<T> work, double within = 10)
    {
        play.Until(() => work.IsCompleted, within);
        return work.GetAwaiter().GetResult();
    }

    public static void Wait(this Play play, Task work, double within = 10)
    {
        play.Until(() => work.IsCompleted, within);
        work.GetAwaiter().GetResult();
    }
}
