using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Interaction;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A chairlift with a cable around two wheels. Seats travel up on the lower side and back down on the upper one. The origin is the axle of the lower wheel.</summary>
public class Ropeway : Component
{
    const float WheelRadius = 1.2f,   // metres
        ArcStep = 30;   // degrees per segment of the cable around a wheel
    const float GrabDistance = 0.8f;   // metres; generous because both the player and the bars move fast

    const int Order = -70;

    static readonly Vector2 SeatOffset = new(0.6f, -1.5f);   // relative to where the lift hangs from the cable

    public Vector2 Top = new(25, 22);   // the axle of the upper wheel
    public int LiftCount = 14;   // number of lifts on the cable
    public float Speed = 5;   // m/s
    public SceneObject? Passenger;   // an object that sits on the first lift
    public SceneEvent OnGrabEvent = new();   // raised when the player grabs a lift

    readonly List<Collider> _bars = [];

    protected override void OnCreated()
    {
        Vector2[] path = BuildCablePath();
        Object.Add(new LineVisual { Points = path, Closed = true, Width = 0.1f, Color = Color.Parse("#525A8C"), Order = Order });
        Object.Add(BuildWheel(default));
        Object.Add(BuildWheel(Top));
        float length = 0;
        for (int i = 0; i < path.Length; i++)
            length += Vector2.Distance(path[i], path[(i + 1) % path.Length]);
        for (int i = 0; i < LiftCount; i++)
            Object.Add(BuildLift(path, length * i / LiftCount));
    }

    protected override void OnStarted()
    {
        if (Passenger == null)
            return;
        Passenger.SetParent(_bars[0].Object.Parent);
        Passenger.LocalPosition = SeatOffset;
    }

    /// <summary>Lets figures use only the lifts going up. At the top, seated figures drop off, but those hanging from a bar can ride back down.</summary>
    protected override void OnFixedStep()
    {
        foreach (Collider bar in _bars)
        {
            SceneObject lift = bar.Object.Parent!;
            Vector2 position = lift.LocalPosition;
            bool isAscending = position.Y * Top.X < position.X * Top.Y && position.X < Top.X - WheelRadius / 2;
            if (isAscending)
                SController.PlayerFigure?.physicsController.GrabFromDistance(bar, GrabDistance);
            lift.Get<Collider>()!.Enabled = isAscending && SController.PlayerFigure?.physicsController.Holds(bar.Object) != true;   // a figure hanging from the bar would otherwise rest on the seat
        }
    }

    /// <summary>Returns the corners of the cable loop, counter-clockwise from where it meets the upper wheel.</summary>
    Vector2[] BuildCablePath()
    {
        float slopeAngle = Geometry.AngleOf(Top);
        var path = new List<Vector2>();
        for (float angle = -90; angle <= 90; angle += ArcStep)
            path.Add(Top + Geometry.Direction(slopeAngle + angle) * WheelRadius);
        for (float angle = 90; angle <= 270; angle += ArcStep)
            path.Add(Geometry.Direction(slopeAngle + angle) * WheelRadius);
        return [.. path];
    }

    /// <summary>Creates a lift that starts <paramref name="distance"/> metres along the cable.</summary>
    SceneObject BuildLift(Vector2[] path, float distance)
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
        lift.Add(new CollisionImpulseMod { Modifier = 0.1f });   // softens the impact for a figure that misses the bar
        _bars.Add(lift.FindChild("bar")!.Get<Collider>()!);
        return lift;
    }

    SceneObject BuildWheel(Vector2 position) => new("wheel", position)
    {
        new Rotate { _speed = float.RadiansToDegrees(Speed / WheelRadius) }, LevelParts.CreatePicture("Props/ropeway#wheel", Order + 1),
    };

    [Template("Prefabs/LevelObjects/Ropeway")]
    static SceneObject Build() => new("Ropeway") { new Ropeway() };
}
