namespace Mirevale.Ui.Audio;

public enum EAudioMixerGroup
{
    Master,
    SFX,
    Weapons,
    UI,
}
