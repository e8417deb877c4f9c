using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>Holds a piece to its neighbour until one of them is struck too hard, and again when the player goes back to his checkpoint.</summary>
public class Fastening : Component
{
    public Body To;

    /// <summary>In newtons.</summary>
    public float BreakForce;

    /// <summary>Where the two touch, in the piece's own space.</summary>
    public Vector2 At;

    /// <summary>How fast the piece leaps up when it comes off.</summary>
    public float Leap;
    public AudioInfoSO Sound;
    public SceneEvent OnComeOffEvent = new();

    WeldJoint? _joint;

    public bool IsFast => _joint.Exists();

    protected override void OnStarted()
    {
        Fasten();
        this.Listen<OnInGameRestartEvent>(_ => Fasten());
    }

    /// <summary>Both may have been moved just before.</summary>
    void Fasten()
    {
        _joint?.Destroy();
        if (!To.Exists())
            return;
        _joint = Object.Add(new WeldJoint { OtherBody = To, Anchor = At, BreakForce = BreakForce });
        _joint.Broke += _ => ComeOff();
    }

    void ComeOff()
    {
        Get<Body>()!.AddForce(new(0, Leap), ForceKind.VelocityChange);
        AudioManager.Instance.PlayAt(Sound, Object.Position);
        OnComeOffEvent.Invoke();
    }
}
