namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Ties a weapon to both hands of a ragdoll: its arms carry it, and whatever pushes them moves it.</summary>
public class RagdollGrip : Component
{
    /// <summary>In his hands it is too light to pull the arms down.</summary>
    const float HeldMass = 0.01f, HeldInertia = 0.002f, FallingMass = 1, FallingInertia = 0.1f;

    /// <summary>Back into both hands, in game seconds.</summary>
    const float TightenTime = 0.3f;

    static readonly HingeSpring GraspSpring = new(Stiffness: 0.5f, Damper: 0.05f);

    /// <summary>A second.</summary>
    const float DanglingDrag = 2;

    /// <summary>Between muzzle and hand.</summary>
    static readonly Vector2 DanglingCenter = new(0.3f, 0);

    public readonly Body Body = new() { Mass = HeldMass };

    readonly WeldJoint _rightWeld = new(), _leftWeld = new();

    /// <summary>It swings from the right hand, which holds it at its origin.</summary>
    readonly HingeJoint _danglingHinge = new() { Enabled = false, Anchor = default };

    /// <summary>With both hands.</summary>
    public bool IsFirm => _rightWeld.Enabled;

    /// <summary>As it lies in them now.</summary>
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

    /// <summary>Whoever has found his aim holds still.</summary>
    public void SetSteady(bool isSteady) => (Body.Drag, Body.SpinDrag) = isSteady ? (10, 10) : (0.2f, 0.1f);

    /// <summary>The left hand lets go, and the muzzle sinks.</summary>
    public void Loosen()
    {
        _rightWeld.Enabled = false;
        _leftWeld.Enabled = false;
        _danglingHinge.Enabled = true;
        _danglingHinge.Spring = null;
        Body.Center = DanglingCenter;
        Body.SpinDrag = DanglingDrag;
    }

    /// <summary>The weapon turns back to how it lay in both hands.</summary>
    public void Tighten()
    {
        _danglingHinge.Spring = GraspSpring;
        this.Wait(RestoreWelds, TightenTime);
    }

    /// <summary>It falls to the ground.</summary>
    public void Drop()
    {
        foreach (Joint hand in new Joint[] { _rightWeld, _leftWeld, _danglingHinge })
            hand.Destroy();
        SpriteVisual picture = GetInChildren<SpriteVisual>()!;
        picture.Object.Layer = Layers.Number("stickman-ignore");
        picture.Object.Add(new Collider(Shape.Box(picture.LocalBounds.Size.X, picture.LocalBounds.Size.Y, picture.LocalBounds.Center)));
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
