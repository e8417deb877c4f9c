namespace Korvo.Audio;

/// <summary>The mixer's groups. Their names must match those in its file.</summary>
public enum EMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
    Music,
}
