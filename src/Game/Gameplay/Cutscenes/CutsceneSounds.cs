namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Lets the clips of a scene be heard. With the scene each of its sounds ends.</summary>
public class CutsceneSounds : Component
{
    [SceneCall]
    public void Hear(Sound sound) => Object.Add(new AudioSource { Sound = sound, Group = "SFX" }).Play();
}
