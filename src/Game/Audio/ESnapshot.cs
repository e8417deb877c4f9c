namespace Korvo.Audio;

/// <summary>The mixer's snapshots. Their names must match those in its file.</summary>
public enum ESnapshot
{
    Default,
    Slowmotion,
    Underwater,
}
