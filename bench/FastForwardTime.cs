namespace Bench;

/// <summary>A clock that jumps ahead 31 seconds on every read, so the server never makes the game wait, e.g. between two uploads.</summary>
sealed class FastForwardTime : TimeProvider
{
    int _readCount;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Interlocked.Increment(ref _readCount) * TimeSpan.FromSeconds(31);
}
