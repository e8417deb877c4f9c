namespace Korvo.Audio;

/// <summary>Each is named like its group of the mixer.</summary>
public enum EMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
    Music,
}
