using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Attaches a piece to its neighbour until either is hit too hard. Reattaches the piece when the player returns to the checkpoint.</summary>
public class Fastening : Component
{
    public Body OtherBody;
    public float BreakForce;   // newtons
    public Vector2 Anchor;   // where the two pieces touch, in local space
    public float LaunchSpeed;   // m/s upwards when the piece comes off
    public AudioInfoSO Sound;
    public SceneEvent OnDetachEvent = new();

    WeldJoint? _joint;

    public bool IsFastened => _joint.Exists();

    protected override void OnStarted()
    {
        Fasten();
        this.Listen<OnInGameRestartEvent>(_ => Fasten());
    }

    /// <summary>Attaches the piece with a new joint, because both pieces may have moved since the previous joint was created.</summary>
    void Fasten()
    {
        _joint?.Destroy();
        if (!OtherBody.Exists())
            return;
        _joint = Object.Add(new WeldJoint { OtherBody = OtherBody, Anchor = Anchor, BreakForce = BreakForce });
        _joint.Broke += _ => Detach();
    }

    void Detach()
    {
        Get<Body>()!.AddForce(new(0, LaunchSpeed), ForceKind.VelocityChange);
        AudioManager.Instance.PlayAt(Sound, Object.Position);
        OnDetachEvent.Invoke();
    }
}
