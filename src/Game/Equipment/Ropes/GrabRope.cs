using Korvo.Audio;
using Mirevale.Equipment.Ropes;

namespace Korvo.Ropes;

/// <summary>What a figure's hands hold of a rope. It hangs from the anchors on both sides.</summary>
public class GrabRope : Component
{
    /// <summary>For so many seconds a catch tears at his joints.</summary>
    internal const float CatchTime = 0.6f;

    /// <summary>The share of a rope's length at which it swings well.</summary>
    const float MinLengthFraction = 0.8f;

    public Body Rb;

    /// <summary>Of the anchors' pull, when the rope lies between two.</summary>
    public float Bounciness = 0.2f;
    public Pendulum Pendulum;
    public AudioInfoSO CatchSound;

    readonly List<(TetherJoint Joint, int Node)> _joints = [];

    /// <summary>Of the rope, where it is held now.</summary>
    public int Node { get; set; }

    /// <summary>How far down the rope the figure hangs; none if it hangs between two anchors, or on nothing.</summary>
    public float? HangingLength => Pendulum.Rope.Exists() ? Vector2.Distance(Object.Position, Pendulum.Anchor) : null;

    public void Grab(SPController controller, Vector2 position, Vector2 velocity, int node, List<GrabRopeJointArgs> jointArgs)
    {
        Engine.Physics.UseFineSubsteps(CatchTime);
        Object.Position = position;
        Rb.Velocity = velocity;
        Node = node;
        foreach (GrabRopeJointArgs args in jointArgs)
            _joints.Add((Object.Add(new TetherJoint { OtherBody = args.Rigidbody, Anchor = default, OtherAnchor = default, Length = args.LinearLimit, Bounce = Bounciness }), args.Node));
        if (_joints is [var only])
            Pendulum.AttachRope(only.Joint, controller, MinLengthFraction * GetInParents<VerletRope>()!.Length);
        AudioManager.Instance.PlayAt(CatchSound, position);
    }

    /// <summary>Nothing beyond the cut holds it any more.</summary>
    public void OnRopeCut(int node)
    {
        foreach ((TetherJoint joint, int anchor) in _joints)
            if (node >= Math.Min(Node, anchor) && node <= Math.Max(Node, anchor))
                joint.Destroy();
        _joints.RemoveAll(static held => !held.Joint.Exists());
    }
}
