namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Ties a weapon to both hands of a ragdoll: its arms carry it, and whatever pushes them moves it.</summary>
public class RagdollGrip : Component
{
    /// <summary>In his hands it is too light to pull the arms down.</summary>
    const float HeldMass = 0.01f, HeldInertia = 0.002f, FallingMass = 1, FallingInertia = 0.1f;

    /// <summary>Back into both hands, in game seconds.</summary>
    const float GraspTime = 0.3f;

    static readonly HingeSpring Grasp = new(Stiffness: 0.5f, Damper: 0.05f);

    /// <summary>A second.</summary>
    const float Swinging = 2;

    /// <summary>Between muzzle and hand.</summary>
    static readonly Vector2 Middle = new(0.3f, 0);

    public readonly Body Body = new() { Mass = HeldMass };

    readonly WeldJoint _right = new(), _left = new();

    /// <summary>It swings from the right hand, which holds it at its origin.</summary>
    readonly HingeJoint _dangling = new() { Enabled = false, Anchor = default };

    /// <summary>With both hands.</summary>
    public bool IsFirm => _right.Enabled;

    /// <summary>As it lies in them now.</summary>
    public void Tie(SPController ragdoll)
    {
        Object.Add(Body);
        Body.Inertia = HeldInertia;
        _right.OtherBody = _dangling.OtherBody = ragdoll.GetPhysicsLimb("rarm2")!.rb;
        _left.OtherBody = ragdoll.GetPhysicsLimb("larm2")!.rb;
        Object.Add(_right);
        Object.Add(_left);
        Object.Add(_dangling);
    }

    /// <summary>Whoever has found his aim holds still.</summary>
    public void Steady(bool isSteady) => (Body.Drag, Body.SpinDrag) = isSteady ? (10, 10) : (0.2f, 0.1f);

    /// <summary>The left hand lets go, and the muzzle sinks.</summary>
    public void Slacken()
    {
        _right.Enabled = false;
        _left.Enabled = false;
        _dangling.Enabled = true;
        _dangling.Spring = null;
        Body.Center = Middle;
        Body.SpinDrag = Swinging;
    }

    /// <summary>The weapon turns back to how it lay in both hands.</summary>
    public void Tighten()
    {
        _dangling.Spring = Grasp;
        this.Wait(Hold, GraspTime);
    }

    /// <summary>It falls to the ground.</summary>
    public void Fall()
    {
        foreach (Joint hand in new Joint[] { _right, _left, _dangling })
            hand.Destroy();
        SpriteVisual picture = GetInChildren<SpriteVisual>()!;
        picture.Object.Layer = Layers.Number("stickman-ignore");
        picture.Object.Add(new Collider(Shape.Box(picture.LocalBounds.Size.X, picture.LocalBounds.Size.Y, picture.LocalBounds.Center)));
        (Body.Mass, Body.Inertia) = (FallingMass, FallingInertia);
        Steady(false);
    }

    void Hold()
    {
        if (_dangling.Spring == null)
            return;
        (_right.Enabled, _left.Enabled, _dangling.Enabled) = (true, true, false);
        Body.Center = default;
    }
}
