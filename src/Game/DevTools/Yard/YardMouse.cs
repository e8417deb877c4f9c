namespace Mirevale.DevTools.Yard;

/// <summary>Pulls at a limb, or slings the player's figure if the mouse goes down elsewhere.</summary>
public class YardMouse : Component
{
    const float Reach = 0.4f, SlingSpeed = 5, Pull = 500;

    readonly Body _hand = new() { Kinematic = true };
    SpringJoint? _hold;
    Vector2? _slingFrom;

    public static Vector2 Place => Scenes.First<Camera>()!.ToWorld(Input.Pointer.Position);

    /// <summary>The nearest limb that the mouse points at.</summary>
    public static SPhysicsLimb? Limb()
    {
        List<SController> figures = Scenes.All<SController>();
        Vector2 place = Place;
        (ISLimb Seen, SPhysicsLimb Limb) nearest = figures.SelectMany(figure => figure.GetVisibleLimbs().GetLimbs().Zip(figure.physicsController.physicsLimbs)).MinBy(DistanceTo);
        return nearest.Seen != null && DistanceTo(nearest) < Reach ? nearest.Limb : null;

        float DistanceTo((ISLimb Seen, SPhysicsLimb) limb) => Vector2.Distance(limb.Seen.GetBounds().Center, place);
    }

    protected override void OnCreated() => Scenes.Active.Add(new SceneObject("hand") { _hand });

    protected override void OnFrame()
    {
        _hand.MoveTo(Place);
        if (Input.Pointer.Pressed && !Input.Pointer.IsOverUi)
            Take(Limb());
        if (_slingFrom is { } from)
            DebugDraw.World.Line(Place, from, Paint.Crimson, 0.06f);
        if (!Input.Pointer.Held)
            LetGo();
    }

    protected override void OnDisabled()
    {
        _slingFrom = null;
        LetGo();
    }

    void Take(SPhysicsLimb? limb)
    {
        if (limb == null)
        {
            _slingFrom = Place;
            return;
        }
        FigureYard.LetGo(limb.physicsController.Controller);
        _hand.Object.Position = Place;
        _hold = limb.t.Add(new SpringJoint { OtherBody = _hand, Anchor = limb.t.ToLocal(Place), OtherAnchor = default, Stiffness = Pull, Damper = Pull / 10 });
    }

    void LetGo()
    {
        _hold?.Destroy();
        if (_slingFrom is { } from)
            Sling((from - Place) * SlingSpeed);
        (_hold, _slingFrom) = (null, null);
    }

    static void Sling(Vector2 velocity)
    {
        SController figure = FigureYard.Figure;
        if (figure.State.Value == SCState.physics)
            figure.physicsController.AddVelocityToAllLimbs(velocity);
        else
            figure.PerformRunJump(new() { jumpAngle = Geometry.AngleOf(velocity), speedPercent = velocity.Length() / figure.physicsController.runJumpForce });
    }
}
