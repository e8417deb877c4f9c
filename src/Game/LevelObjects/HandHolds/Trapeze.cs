using Korvo.Ropes;
using Mirevale.Equipment.Ropes;
using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Stick.Core.Hands;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A trapeze whose bar stays level while it swings.</summary>
public class Trapeze : Component, IGrabListener
{
    const float RopeLength = 5, Width = 1.2f, HalfRopeSpacing = 0.46f, StayRopeLength = 2;
    const int Order = -20;
    const float CatchDistance = 1.1f;   // metres at which the player's hands catch the bar; generous, because both move fast

    public float HoldAngle = 60;   // degrees to the right; 0 lets the trapeze hang freely from the start
    public Body Bar;
    public TetherJoint Tether;
    public Pendulum Pendulum;
    public Collider Grip;
    public LineVisual[] Ropes;
    public LineVisual StayRope;   // the line that holds the bar back; its origin is the ring it is tied to

    /// <summary>Releases the bar and makes the figure let go of anything else, because a figure can't swing on two bars at once.</summary>
    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        SPController figure = grabLimb.limb.GetInParents<SPController>()!;
        figure.ReleaseOthers(Bar.Object);
        Bar.Kinematic = false;
        Pendulum.AttachRope(Tether, figure);
        Physics.UseFineSubsteps(GrabRope.FinePhysicsTime);
    }

    public void OnUngrab(GrabLimb grabLimb)
    {
        if (Pendulum.Figure?.Holds(Bar.Object) == false)
            Pendulum.DetachRope();
    }

    /// <summary>Holds the bar back by the given angle, or releases it if the angle is 0.</summary>
    public void Hold(float angle)
    {
        HoldAngle = angle;
        Bar.Kinematic = angle != 0;
        Vector2 position = Bar.Object.LocalPosition = Geometry.Direction(angle - 90) * RopeLength;
        StayRope.Object.LocalPosition = new(position.X + StayRopeLength, 0);
        StayRope.Points = [default, new(HalfRopeSpacing - StayRopeLength, position.Y)];
    }

    protected override void OnCreated() => Hold(HoldAngle);

    protected override void OnFixedStep() => SController.PlayerFigure?.physicsController.GrabFromDistance(Grip, CatchDistance);

    protected override void OnLateFrame()
    {
        foreach (LineVisual rope in Ropes)
            rope.Points[1] = Bar.Object.LocalPosition + rope.Points[0];
        StayRope.Object.Active = Bar.Kinematic;
    }

    [Template("Prefabs/LevelObjects/Trapeze")]
    static SceneObject Build()
    {
        Body top = new() { Kinematic = true }, bar = new() { Kinematic = true, Mass = 4, FreezeTurn = true };
        var trapeze = new Trapeze
        {
            Bar = bar, Grip = new(Shape.Box(Width, 0.2f)) { IsTrigger = true }, Tether = new() { OtherBody = top, OtherAnchor = default, Anchor = default, Length = RopeLength },
            Pendulum = new() { Body = bar, TakesUpSlack = false, CreakSound = AudioInfoSO.Get("Ropes/RopeCreak") },
            Ropes = [.. new[] { -HalfRopeSpacing, HalfRopeSpacing }.Select(static x => new LineVisual { Points = [new(x, 0), new(x, -RopeLength)], Width = 0.18f, Texture = Assets.Get<Texture>("Ropes/lines#zipline"), Repeats = 2 * RopeLength, Order = Order - 1 })],
            StayRope = new() { Width = 0.08f, Color = Color.Parse("#AEB8DF"), Order = Order - 1 },
        };
        var root = new SceneObject("Trapeze")
        {
            trapeze, top,
            new SceneObject("bar", layer: "grabable") { bar, new RestartableBody(), trapeze.Tether, trapeze.Pendulum, new GrabEventSender { isPlayerOnly = true }, trapeze.Grip, CreateRodSprite() },
            new SceneObject("stay") { trapeze.StayRope, CreatePicture("Ropes/ropes#ring", Order + 1) },
        };
        foreach (LineVisual rope in trapeze.Ropes)
        {
            root.Add(rope);
            root.Add(new SceneObject("ring", position: rope.Points[0]) { CreatePicture("Ropes/ropes#ring", Order + 1) });
        }
        return root;
    }

    static SpriteVisual CreateRodSprite()
    {
        SpriteVisual rod = CreatePicture("Ropes/ropes#rod", Order);
        (rod.Mode, rod.Size) = (SpriteMode.Sliced, new(Width, 0.34f));
        return rod;
    }
}
