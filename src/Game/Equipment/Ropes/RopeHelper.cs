namespace Korvo.Ropes;

/// <summary>Lets a body hang on a rope for as long as that is whole.</summary>
public class RopeHelper : Component
{
    public Body ConnectedRb;
    public VerletRope Rope;

    /// <summary>Where the rope holds the body.</summary>
    public SceneObject ConnectedAnchorT;
    public float Bounciness;

    TetherJoint? _joint;

    /// <summary>As long as the two are apart now.</summary>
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
