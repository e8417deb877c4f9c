namespace Bench;

/// <summary>Half a minute passes whenever a server looks at its watch: it never finds a game in too much of a hurry.</summary>
sealed class HastyTime : TimeProvider
{
    int _looks;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Interlocked.Increment(ref _looks) * TimeSpan.FromSeconds(31);
}
