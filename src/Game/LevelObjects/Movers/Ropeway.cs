using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Interaction;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Lifts on a cable that runs round two wheels: up on the lower side, and down again on the upper one. Its origin is the axle of the lower wheel.</summary>
public class Ropeway : Component
{
    /// <summary>Of the wheels, and of their rims that are drawn as corners.</summary>
    const float Radius = 1.2f, CornerAngle = 30;

    /// <summary>From so many metres away the player's hands find a bar: both move fast.</summary>
    const float Catch = 0.8f;

    const int Order = -70;

    /// <summary>Seen from where a lift hangs on the cable.</summary>
    static readonly Vector2 Seat = new(0.6f, -1.5f);

    /// <summary>The axle of the upper wheel.</summary>
    public Vector2 Top = new(25, 22);
    public int Lifts = 14;

    /// <summary>In metres a second.</summary>
    public float Speed = 5;

    /// <summary>Rides up and down on a seat.</summary>
    public SceneObject? Passenger;

    /// <summary>The player holds on to one of them.</summary>
    public SceneEvent OnGrabEvent = new();

    readonly List<Collider> _bars = [];

    protected override void OnCreated()
    {
        Vector2[] way = Way();
        Object.Add(new LineVisual { Points = way, Closed = true, Width = 0.1f, Color = Color.Parse("#525A8C"), Order = Order });
        Object.Add(Wheel(default));
        Object.Add(Wheel(Top));
        float length = 0;
        for (int i = 0; i < way.Length; i++)
            length += Vector2.Distance(way[i], way[(i + 1) % way.Length]);
        for (int i = 0; i < Lifts; i++)
            Object.Add(Lift(way, length * i / Lifts));
    }

    protected override void OnStarted()
    {
        if (Passenger == null)
            return;
        Passenger.SetParent(_bars[0].Object.Parent);
        Passenger.LocalPosition = Seat;
    }

    /// <summary>Who sits on a lift is dropped at the top. Who holds on comes down again.</summary>
    protected override void OnFixedStep()
    {
        foreach (Collider bar in _bars)
        {
            SceneObject lift = bar.Object.Parent!;
            Vector2 at = lift.LocalPosition;
            bool goesUp = at.Y * Top.X < at.X * Top.Y && at.X < Top.X - Radius / 2;
            if (goesUp)
                SController.Played?.physicsController.ReachFor(bar, Catch);
            lift.Get<Collider>()!.Enabled = goesUp && SController.Played?.physicsController.Holds(bar.Object) != true;   // or he would lie on the seat
        }
    }

    /// <summary>Counter-clockwise, from where the cable leaves the lower wheel.</summary>
    Vector2[] Way()
    {
        float slope = Geometry.AngleOf(Top);
        var way = new List<Vector2>();
        for (float angle = -90; angle <= 90; angle += CornerAngle)
            way.Add(Top + Geometry.Direction(slope + angle) * Radius);
        for (float angle = 90; angle <= 270; angle += CornerAngle)
            way.Add(Geometry.Direction(slope + angle) * Radius);
        return [.. way];
    }

    /// <summary>It starts so many metres along the way.</summary>
    SceneObject Lift(Vector2[] way, float start)
    {
        int next = 0;
        Vector2 at = way[^1];
        while (Vector2.Distance(at, way[next]) is var leg && start > leg)
            (start, at, next) = (start - leg, way[next], next + 1);
        at += Geometry.Normalize(way[next] - at) * start;
        SceneObject lift = Assets.Get<Template>("Prefabs/LevelObjects/Lift")!.Build();
        lift.LocalPosition = at;
        MovingPlatform platform = lift.Get<MovingPlatform>()!;
        (platform.speed, platform.cyclic) = (Speed, true);
        platform.localWaypoints = [default, .. Enumerable.Range(next, way.Length).Select(i => way[i % way.Length] - at)];
        lift.GetInChildren<GrabEventSender>()!.OnGrabEvent.Add(OnGrabEvent.Invoke);
        lift.Add(new CollisionImpulseMod { Modifier = 0.1f });   // whoever misses the bar meets the seat
        _bars.Add(lift.FindChild("bar")!.Get<Collider>()!);
        return lift;
    }

    SceneObject Wheel(Vector2 at) => new("wheel", at)
    {
        new Rotate { _speed = float.RadiansToDegrees(Speed / Radius) }, LevelParts.Picture("Props/ropeway#wheel", Order + 1),
    };

    [Template("Prefabs/LevelObjects/Ropeway")]
    static SceneObject Build() => new("Ropeway") { new Ropeway() };
}
