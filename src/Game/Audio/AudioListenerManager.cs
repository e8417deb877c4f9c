namespace Mirevale.Audio;

/// <summary>Places the listener for spatial sounds, usually where the camera is looking.</summary>
[Order(AfterCameras)]
public class AudioListenerManager : Component
{
    const int AfterCameras = 101;

    readonly EngineLogger _log = new("AudioListenerManager");
    readonly List<SceneObject> _targets = [];

    public static AudioListenerManager Inst;

    /// <summary>Follows only this object from now on.</summary>
    public void SetFollowTarget(SceneObject target)
    {
        _targets.Clear();
        _targets.Add(target);
    }

    /// <summary>Follows the object until it's popped, and then the previous one again.</summary>
    public void PushFollowTarget(SceneObject target) => _targets.Add(target);

    public void PopFollowTarget()
    {
        if (_targets.Count > 0)
            _targets.RemoveAt(_targets.Count - 1);
        else
            _log.Error("Can't pop! Count is 0");
    }

    protected override void OnCreated()
    {
        Inst = this;
        Object.MakePersistent();
    }

    protected override void OnLateFrame()
    {
        if (_targets is [.., var top] && top.Exists())
            AudioOut.Listener = top.Position;
    }

    [Template("Prefabs/Misc/AudioListenerManager")]
    static SceneObject Template() => new("AudioListenerManager") { new AudioListenerManager() };
}
