using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Holds a piece to its neighbour until one of them is struck too hard, and again when the player goes back to his checkpoint.</summary>
public class Fastening : Component
{
    public Body OtherBody;

    /// <summary>In newtons.</summary>
    public float BreakForce;

    /// <summary>Where the two touch, in the piece's own space.</summary>
    public Vector2 Anchor;

    /// <summary>How fast the piece leaps up when it comes off.</summary>
    public float LaunchSpeed;
    public AudioInfoSO Sound;
    public SceneEvent OnDetachEvent = new();

    WeldJoint? _joint;

    public bool IsFastened => _joint.Exists();

    protected override void OnStarted()
    {
        Fasten();
        this.Listen<OnInGameRestartEvent>(_ => Fasten());
    }

    /// <summary>Both may have been moved just before.</summary>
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
