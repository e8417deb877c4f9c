namespace Mirevale.DevTools.Sandbox;

/// <summary>Lets the mouse drag limbs, or sling the player's figure by dragging anywhere else.</summary>
public class SandboxMouse : Component
{
    const float GrabRadius = 0.4f,   // metres
        SlingSpeed = 5,   // m/s for each metre dragged
        PullStiffness = 500;   // N/m

    readonly Body _hand = new() { Kinematic = true };
    SpringJoint? _grabJoint;
    Vector2? _slingStart;

    public static Vector2 WorldPosition => Scenes.First<Camera>()!.ToWorld(Input.Pointer.Position);

    /// <summary>Returns the limb under the mouse, if any.</summary>
    public static SPhysicsLimb? FindLimb()
    {
        List<SController> figures = Scenes.All<SController>();
        Vector2 position = WorldPosition;
        (ISLimb Seen, SPhysicsLimb Limb) nearest = figures.SelectMany(figure => figure.GetVisibleLimbs().GetLimbs().Zip(figure.physicsController.physicsLimbs)).MinBy(DistanceTo);
        return nearest.Seen != null && DistanceTo(nearest) < GrabRadius ? nearest.Limb : null;

        float DistanceTo((ISLimb Seen, SPhysicsLimb) limb) => Vector2.Distance(limb.Seen.GetBounds().Center, position);
    }

    protected override void OnCreated() => Scenes.Active.Add(new SceneObject("hand") { _hand });

    protected override void OnFrame()
    {
        _hand.MoveTo(WorldPosition);
        if (Input.Pointer.Pressed && !Input.Pointer.IsOverUi)
            Grab(FindLimb());
        if (_slingStart is { } start)
            DebugDraw.World.Line(WorldPosition, start, Palette.Crimson, 0.06f);
        if (!Input.Pointer.Held)
            Release();
    }

    protected override void OnDisabled()
    {
        _slingStart = null;
        Release();
    }

    void Grab(SPhysicsLimb? limb)
    {
        if (limb == null)
        {
            _slingStart = WorldPosition;
            return;
        }
        FigureSandbox.StartRagdoll(limb.physicsController.Controller);
        _hand.Object.Position = WorldPosition;
        _grabJoint = limb.t.Add(new SpringJoint { OtherBody = _hand, Anchor = limb.t.ToLocal(WorldPosition), OtherAnchor = default, Stiffness = PullStiffness, Damper = PullStiffness / 10 });
    }

    void Release()
    {
        _grabJoint?.Destroy();
        if (_slingStart is { } start)
            SlingFigure((start - WorldPosition) * SlingSpeed);
        (_grabJoint, _slingStart) = (null, null);
    }

    static void SlingFigure(Vector2 velocity)
    {
        SController figure = FigureSandbox.Figure;
        if (figure.State.Value == SCState.physics)
            figure.physicsController.AddVelocityToAllLimbs(velocity);
        else
            figure.PerformRunJump(new() { jumpAngle = Geometry.AngleOf(velocity), speedPercent = velocity.Length() / figure.physicsController.runJumpForce });
    }
}
