namespace Mirevale.Ui.Audio;

/// <summary>Hears where the player looks.</summary>
[NotBuilt]
public class AudioListenerManager : Component
{
    public static AudioListenerManager Inst;

    protected override void OnCreated()
    {
        Inst = this;
        Object.Keep();
    }

    [Template("Prefabs/Misc/AudioListenerManager")]
    static SceneObject Template() => new("AudioListenerManager") { new AudioListenerManager() };
}
