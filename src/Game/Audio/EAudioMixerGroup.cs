namespace Mirevale.Audio;

public enum EAudioMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
}
