namespace Korvo.Audio;

/// <summary>The mixer's groups. The names must match those in the mixer's file.</summary>
public enum EMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
    Music,
}
