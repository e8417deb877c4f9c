namespace Mirevale.Spare.Audio;

public enum EAudioMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
}
