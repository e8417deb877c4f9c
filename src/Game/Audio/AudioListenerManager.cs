namespace Mirevale.Audio;

/// <summary>Keeps the listener for spatial sounds at the position of its target, usually the camera.</summary>
[Order(AfterCamerasOrder)]
public class AudioListenerManager : Component
{
    const int AfterCamerasOrder = 101;   // update order

    readonly EngineLogger _log = new("AudioListenerManager");
    readonly List<SceneObject> _targets = [];

    public static AudioListenerManager Inst;

    /// <summary>Makes the listener follow this object, and forgets all previous targets.</summary>
    public void SetFollowTarget(SceneObject target)
    {
        _targets.Clear();
        _targets.Add(target);
    }

    /// <summary>Makes the listener follow this object until <see cref="PopFollowTarget"/> is called, then the previous target again.</summary>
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
    static SceneObject BuildListener() => new("AudioListenerManager") { new AudioListenerManager() };
}
