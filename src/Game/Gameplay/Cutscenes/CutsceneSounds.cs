namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Lets a cutscene's clips play sounds, which stop when the cutscene ends.</summary>
public class CutsceneSounds : Component
{
    [SceneCall]
    public void Hear(Sound sound) => Object.Add(new AudioSource { Sound = sound, Group = "SFX" }).Play();
}
