namespace Mirevale.Unused.Audio;

public enum EAudioMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
}
