namespace Mirevale.Tests.Helpers;

static class PlayWaits
{
    /// <summary>Plays on until the work is done.</summary>
    public static T Result<T>(this Play play, Task<T> work)
    {
        play.Until(() => work.IsCompleted);
        return work.GetAwaiter().GetResult();
    }

    public static void Wait(this Play play, Task work)
    {
        play.Until(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }
}
