namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Attaches a weapon to both of a ragdoll's hands, so it moves with the arms.</summary>
public class RagdollGrip : Component
{
    const float HeldMass = 0.01f,   // kg, too light to pull the arms down
        HeldInertia = 0.002f,   // kg·m²
        FallingMass = 1,   // kg, after being dropped
        FallingInertia = 0.1f;   // kg·m²
    const float TightenTime = 0.3f;   // seconds until both hands are holding the weapon again

    static readonly HingeSpring GraspSpring = new(Stiffness: 0.5f, Damper: 0.05f);
    const float DanglingDrag = 2;   // spin drag, per second

    /// <summary>The centre of mass while the weapon dangles, between the muzzle and the right hand.</summary>
    static readonly Vector2 DanglingCenter = new(0.3f, 0);

    public readonly Body Body = new() { Mass = HeldMass };

    readonly WeldJoint _rightWeld = new(), _leftWeld = new();

    /// <summary>Lets the weapon swing from the right hand. The hinge is at the weapon's origin.</summary>
    readonly HingeJoint _danglingHinge = new() { Enabled = false, Anchor = default };

    /// <summary>Whether both hands are holding the weapon.</summary>
    public bool IsFirm => _rightWeld.Enabled;

    /// <summary>Attaches the weapon to the hands in its current position.</summary>
    public void AttachToHands(SPController ragdoll)
    {
        Object.Add(Body);
        Body.Inertia = HeldInertia;
        _rightWeld.OtherBody = _danglingHinge.OtherBody = ragdoll.GetPhysicsLimb("rarm2")!.rb;
        _leftWeld.OtherBody = ragdoll.GetPhysicsLimb("larm2")!.rb;
        Object.Add(_rightWeld);
        Object.Add(_leftWeld);
        Object.Add(_danglingHinge);
    }

    /// <summary>Sets whether to damp the weapon's movement, which holds the weapon still once the aim is right.</summary>
    public void SetSteady(bool isSteady) => (Body.Drag, Body.SpinDrag) = isSteady ? (10, 10) : (0.2f, 0.1f);

    /// <summary>Lets go with the left hand, so the muzzle drops.</summary>
    public void Loosen()
    {
        _rightWeld.Enabled = false;
        _leftWeld.Enabled = false;
        _danglingHinge.Enabled = true;
        _danglingHinge.Spring = null;
        Body.Center = DanglingCenter;
        Body.SpinDrag = DanglingDrag;
    }

    /// <summary>Swings the weapon back into both hands.</summary>
    public void Tighten()
    {
        _danglingHinge.Spring = GraspSpring;
        this.Wait(RestoreWelds, TightenTime);
    }

    /// <summary>Lets the weapon fall to the ground.</summary>
    public void Drop()
    {
        foreach (Joint joint in new Joint[] { _rightWeld, _leftWeld, _danglingHinge })
            joint.Destroy();
        SpriteVisual visual = GetInChildren<SpriteVisual>()!;
        visual.Object.Layer = Layers.GetNumber("stickman-ignore");
        visual.Object.Add(new Collider(Shape.Box(visual.LocalBounds.Size.X, visual.LocalBounds.Size.Y, visual.LocalBounds.Center)));
        (Body.Mass, Body.Inertia) = (FallingMass, FallingInertia);
        SetSteady(false);
    }

    void RestoreWelds()
    {
        if (_danglingHinge.Spring == null)
            return;
        (_rightWeld.Enabled, _leftWeld.Enabled, _danglingHinge.Enabled) = (true, true, false);
        Body.Center = default;
    }
}
