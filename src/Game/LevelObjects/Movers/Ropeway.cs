using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Interaction;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Lifts on a cable that runs round two wheels: up on the lower side, and down again on the upper one. Its origin is the axle of the lower wheel.</summary>
public class Ropeway : Component
{
    /// <summary>Of the wheels, and of their rims that are drawn as corners.</summary>
    const float WheelRadius = 1.2f, ArcStep = 30;

    /// <summary>From so many metres away the player's hands find a bar: both move fast.</summary>
    const float GrabDistance = 0.8f;

    const int Order = -70;

    /// <summary>Seen from where a lift hangs on the cable.</summary>
    static readonly Vector2 SeatOffset = new(0.6f, -1.5f);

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
        Vector2[] path = BuildCablePath();
        Object.Add(new LineVisual { Points = path, Closed = true, Width = 0.1f, Color = Color.Parse("#525A8C"), Order = Order });
        Object.Add(Wheel(default));
        Object.Add(Wheel(Top));
        float length = 0;
        for (int i = 0; i < path.Length; i++)
            length += Vector2.Distance(path[i], path[(i + 1) % path.Length]);
        for (int i = 0; i < Lifts; i++)
            Object.Add(Lift(path, length * i / Lifts));
    }

    protected override void OnStarted()
    {
        if (Passenger == null)
            return;
        Passenger.SetParent(_bars[0].Object.Parent);
        Passenger.LocalPosition = SeatOffset;
    }

    /// <summary>Who sits on a lift is dropped at the top. Who holds on comes down again.</summary>
    protected override void OnFixedStep()
    {
        foreach (Collider bar in _bars)
        {
            SceneObject lift = bar.Object.Parent!;
            Vector2 position = lift.LocalPosition;
            bool isAscending = position.Y * Top.X < position.X * Top.Y && position.X < Top.X - WheelRadius / 2;
            if (isAscending)
                SController.PlayerFigure?.physicsController.GrabFromDistance(bar, GrabDistance);
            lift.Get<Collider>()!.Enabled = isAscending && SController.PlayerFigure?.physicsController.Holds(bar.Object) != true;   // or he would lie on the seat
        }
    }

    /// <summary>Counter-clockwise, from where the cable leaves the lower wheel.</summary>
    Vector2[] BuildCablePath()
    {
        float slope = Geometry.AngleOf(Top);
        var path = new List<Vector2>();
        for (float angle = -90; angle <= 90; angle += ArcStep)
            path.Add(Top + Geometry.Direction(slope + angle) * WheelRadius);
        for (float angle = 90; angle <= 270; angle += ArcStep)
            path.Add(Geometry.Direction(slope + angle) * WheelRadius);
        return [.. path];
    }

    /// <summary>It starts so many metres along the way.</summary>
    SceneObject Lift(Vector2[] path, float distance)
    {
        int next = 0;
        Vector2 position = path[^1];
        while (Vector2.Distance(position, path[next]) is var segmentLength && distance > segmentLength)
            (distance, position, next) = (distance - segmentLength, path[next], next + 1);
        position += Geometry.Normalize(path[next] - position) * distance;
        SceneObject lift = Assets.Get<Template>("Prefabs/LevelObjects/Lift")!.Build();
        lift.LocalPosition = position;
        MovingPlatform platform = lift.Get<MovingPlatform>()!;
        (platform.speed, platform.cyclic) = (Speed, true);
        platform.localWaypoints = [default, .. Enumerable.Range(next, path.Length).Select(i => path[i % path.Length] - position)];
        lift.GetInChildren<GrabEventSender>()!.OnGrabEvent.Add(OnGrabEvent.Invoke);
        lift.Add(new CollisionImpulseMod { Modifier = 0.1f });   // whoever misses the bar meets the seat
        _bars.Add(lift.FindChild("bar")!.Get<Collider>()!);
        return lift;
    }

    SceneObject Wheel(Vector2 position) => new("wheel", position)
    {
        new Rotate { _speed = float.RadiansToDegrees(Speed / WheelRadius) }, LevelParts.Picture("Props/ropeway#wheel", Order + 1),
    };

    [Template("Prefabs/LevelObjects/Ropeway")]
    static SceneObject Build() => new("Ropeway") { new Ropeway() };
}
