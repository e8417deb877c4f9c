using Mirevale.Gameplay;
using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A platform that moves from waypoint to waypoint, carrying everything that stands on it or hangs from it.</summary>
public class MovingPlatform : Component
{
    /// <summary>The route, relative to where the platform starts. Not affected by the platform's rotation or mirroring.</summary>
    public Vector2[] localWaypoints = [];
    public float speed;   // m/s, averaged between two waypoints

    /// <summary>Whether the platform goes straight from the last waypoint to the first instead of retracing its route.</summary>
    public bool cyclic;

    /// <summary>Whether the platform keeps going after the last waypoint.</summary>
    public bool loop;
    public float waitTime;   // seconds at each waypoint
    public float beforeStartDelay;   // seconds
    public float easeAmount;   // how gently the platform starts and stops; 0 keeps the speed constant
    public Body rb;
    public bool moveEnabled = true;
    public SceneObject[] Ends = [];   // where figures can hold on

    Vector2 _startPosition;
    bool _startsEnabled;
    Vector2[] _globalWaypoints;
    int _fromWaypointIndex;
    float _percentBetweenWaypoints;
    double _nextMoveTime;

    /// <summary>Advances along the route by one physics step, and returns how far to move the platform.</summary>
    public Vector2 CalculatePlatformMovement()
    {
        int count = _globalWaypoints.Length;
        if (count == 0 || Clock.Now < _nextMoveTime)
            return default;
        _fromWaypointIndex %= count;
        (Vector2 from, Vector2 to) = (_globalWaypoints[_fromWaypointIndex], _globalWaypoints[(_fromWaypointIndex + 1) % count]);
        _percentBetweenWaypoints = from == to ? 1 : Math.Clamp(_percentBetweenWaypoints + Clock.Delta * speed / Vector2.Distance(from, to), 0, 1);
        Vector2 target = Vector2.Lerp(from, to, Ease(_percentBetweenWaypoints));
        if (_percentBetweenWaypoints == 1)
            OnWaypointReached();
        return target - Object.Position;
    }

    public float Ease(float x) => 1 / (1 + MathF.Pow((1 - x) / x, easeAmount + 1));

    /// <summary>Saves the initial state. <see cref="Component.OnCreated"/> would be too early, because platforms can still be moved after that.</summary>
    protected override void OnStarted()
    {
        (_startPosition, _startsEnabled) = (Object.Position, moveEnabled);
        ResetRoute();
        this.Listen<OnInGameRestartEvent>(_ => ResetRoute());
    }

    protected override void OnFixedStep()
    {
        if (moveEnabled && CalculatePlatformMovement() is var movement && movement != default)
            rb.MoveTo(Object.Position + movement);   // skipped while waiting, so the physics engine can put objects on the platform to sleep
    }

    void ResetRoute()
    {
        _globalWaypoints = [.. localWaypoints.Select(point => _startPosition + point)];
        (_fromWaypointIndex, _percentBetweenWaypoints, _nextMoveTime) = (0, 0, Clock.Now + beforeStartDelay);
        moveEnabled = _startsEnabled;
    }

    void OnWaypointReached()
    {
        _percentBetweenWaypoints = 0;
        _nextMoveTime = Clock.Now + waitTime;
        if (++_fromWaypointIndex < _globalWaypoints.Length - 1)
            return;
        moveEnabled &= loop;
        if (cyclic)
            return;
        _fromWaypointIndex = 0;
        Array.Reverse(_globalWaypoints);
    }

    [Template("Prefabs/LevelObjects/MovingPlatform")]
    static SceneObject Build()
    {
        var platform = new MovingPlatform { localWaypoints = [default, new(8, 0)], speed = 3, easeAmount = 1, loop = true, rb = new() { Kinematic = true }, Ends = [BuildEnd("left end", -1.84f), BuildEnd("right end", 1.84f)] };
        return new("MovingPlatform")
        {
            platform, platform.rb, new RestartableBody(), LevelParts.CreatePicture("Movers/movers#platform", -40), new Collider(Shape.Box(4, 0.5f)) { Surface = LevelParts.GrippySurface }, platform.Ends[0], platform.Ends[1],
        };
    }

    /// <summary>Creates a lift that hangs from a cable, with a bar for figures to grab. The origin and the waypoints are on the cable.</summary>
    [Template("Prefabs/LevelObjects/Lift")]
    static SceneObject BuildLift()
    {
        var lift = new MovingPlatform { localWaypoints = [default, new(8, 6)], speed = 5, loop = true, rb = new() { Kinematic = true } };
        return new("Lift")
        {
            lift, lift.rb, new RestartableBody(), LevelParts.CreatePicture("Movers/movers#lift", -40), new Collider(Shape.Box(2.2f, 0.4f, new(0, -1.7f))) { Surface = LevelParts.GrippySurface },
            new SceneObject("bar", position: new(0, -2.62f), layer: "grabable") { new GrabEventSender { isPlayerOnly = true }, new Collider(Shape.Box(1.28f, 0.24f)) { IsTrigger = true } },
        };
    }

    static SceneObject BuildEnd(string name, float x) => new(name, position: new(x, 0), flipped: x > 0, layer: "grabable")
    {
        LevelParts.CreatePicture("Movers/movers#platform-end", -39), new Collider(Shape.Box(0.32f, 0.5f)) { IsTrigger = true },
    };
}
