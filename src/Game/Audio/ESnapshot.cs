namespace Korvo.Audio;

/// <summary>Each is named like its snapshot of the mixer.</summary>
public enum ESnapshot
{
    Default,
    Slowmotion,
    Underwater,
}
