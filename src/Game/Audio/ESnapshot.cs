namespace Korvo.Audio;

/// <summary>The mixer's snapshots. The names must match those in the mixer's file.</summary>
public enum ESnapshot
{
    Default,
    Slowmotion,
    Underwater,
}
