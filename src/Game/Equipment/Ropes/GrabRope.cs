using Korvo.Audio;
using Mirevale.Equipment.Ropes;

namespace Korvo.Ropes;

/// <summary>The body a figure holds on to when it grabs a rope. Tethered to the nearest anchor on either side.</summary>
public class GrabRope : Component
{
    internal const float FinePhysicsTime = 0.6f;   // seconds of more precise physics after a figure catches a rope, which strains the figure's joints
    const float MinLengthFraction = 0.8f;   // fraction of the rope's length; figures that grab the rope higher up slide down to this point for a better swing

    public Body Rb;

    /// <summary>How strongly the figure bounces when hanging between two anchors, as a fraction of its speed.</summary>
    public float Bounciness = 0.2f;
    public Pendulum Pendulum;
    public AudioInfoSO CatchSound;

    readonly List<(TetherJoint Joint, int Node)> _joints = [];

    /// <summary>The index of the rope node the figure is holding.</summary>
    public int Node { get; set; }

    /// <summary>The figure's distance from its anchor, in metres. Null if it hangs between two anchors or the rope has been cut.</summary>
    public float? HangingLength => Pendulum.Rope.Exists() ? Vector2.Distance(Object.Position, Pendulum.Anchor) : null;

    public void Grab(SPController controller, Vector2 position, Vector2 velocity, int node, List<GrabRopeJointArgs> jointArgs)
    {
        Engine.Physics.UseFineSubsteps(FinePhysicsTime);
        Object.Position = position;
        Rb.Velocity = velocity;
        Node = node;
        foreach (GrabRopeJointArgs args in jointArgs)
            _joints.Add((Object.Add(new TetherJoint { OtherBody = args.Rigidbody, Anchor = default, OtherAnchor = default, Length = args.LinearLimit, Bounce = Bounciness }), args.Node));
        if (_joints is [var onlyJoint])
            Pendulum.AttachRope(onlyJoint.Joint, controller, MinLengthFraction * GetInParents<VerletRope>()!.Length);
        AudioManager.Instance.PlayAt(CatchSound, position);
    }

    /// <summary>Detaches the figure from all anchors beyond the cut.</summary>
    public void OnRopeCut(int node)
    {
        foreach ((TetherJoint joint, int anchorNode) in _joints)
            if (node >= Math.Min(Node, anchorNode) && node <= Math.Max(Node, anchorNode))
                joint.Destroy();
        _joints.RemoveAll(static entry => !entry.Joint.Exists());
    }
}
