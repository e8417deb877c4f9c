namespace Korvo.Ropes;

/// <summary>Hangs a body from a rope until the rope is cut.</summary>
public class RopeHelper : Component
{
    public Body ConnectedRb;
    public VerletRope Rope;

    /// <summary>Where the rope is attached to the body.</summary>
    public SceneObject ConnectedAnchorT;
    public float Bounciness;

    TetherJoint? _joint;

    /// <summary>Connects the body to the top of the rope, keeping their current distance.</summary>
    public void SetUpJoint(bool newJoint)
    {
        if (newJoint || !_joint.Exists())
            _joint = Object.Add(new TetherJoint());
        (_joint.OtherBody, _joint.Bounce) = (ConnectedRb, Bounciness);
        _joint.Anchor = Object.ToLocal(Rope.Object.Position);
        _joint.OtherAnchor = ConnectedRb.Object.ToLocal(ConnectedAnchorT.Position);
        _joint.Length = Vector2.Distance(Rope.Object.Position, ConnectedAnchorT.Position);
        Rope.SetFromJoint(_joint);
    }

    protected override void OnStarted() => SetUpJoint(newJoint: false);
}
