using Mirevale.Gameplay;
using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Travels from waypoint to waypoint and carries whoever stands on it or holds on to it.</summary>
public class MovingPlatform : Component
{
    /// <summary>Seen from where it starts. They neither turn with it nor are mirrored.</summary>
    public Vector2[] localWaypoints = [];

    /// <summary>In metres a second, as the mean of a leg.</summary>
    public float speed;

    /// <summary>After the last waypoint comes the first; otherwise it goes back the way that it came.</summary>
    public bool cyclic;

    /// <summary>It never stops at the last waypoint.</summary>
    public bool loop;

    /// <summary>At each waypoint, in game seconds.</summary>
    public float waitTime;
    public float beforeStartDelay;

    /// <summary>How gently it sets off and arrives: at 0 not at all.</summary>
    public float easeAmount;
    public Body rb;
    public bool moveEnabled = true;

    /// <summary>What hands hold on to.</summary>
    public SceneObject[] Ends = [];

    Vector2 _startPosition;
    bool _startsEnabled;
    Vector2[] _globalWaypoints;
    int _fromWaypointIndex;
    float _percentBetweenWaypoints;
    double _nextMoveTime;

    /// <summary>From where it is to where it has to be after this step.</summary>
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

    /// <summary>Until then whoever made it may place it.</summary>
    protected override void OnStarted()
    {
        (_startPosition, _startsEnabled) = (Object.Position, moveEnabled);
        ResetRoute();
        this.Listen<OnInGameRestartEvent>(_ => ResetRoute());
    }

    protected override void OnFixedStep()
    {
        if (moveEnabled && CalculatePlatformMovement() is var movement && movement != default)
            rb.MoveTo(Object.Position + movement);   // otherwise whoever lies on it may fall asleep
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
        var platform = new MovingPlatform { localWaypoints = [default, new(8, 0)], speed = 3, easeAmount = 1, loop = true, rb = new() { Kinematic = true }, Ends = [End("left end", -1.84f), End("right end", 1.84f)] };
        return new("MovingPlatform")
        {
            platform, platform.rb, new RestartableBody(), LevelParts.Picture("Movers/movers#platform", -40), new Collider(Shape.Box(4, 0.5f)) { Surface = LevelParts.Grippy }, platform.Ends[0], platform.Ends[1],
        };
    }

    /// <summary>Hangs on a cable, which its origin and its waypoints lie on. Who jumps up to it holds on to the bar below.</summary>
    [Template("Prefabs/LevelObjects/Lift")]
    static SceneObject Lift()
    {
        var lift = new MovingPlatform { localWaypoints = [default, new(8, 6)], speed = 5, loop = true, rb = new() { Kinematic = true } };
        return new("Lift")
        {
            lift, lift.rb, new RestartableBody(), LevelParts.Picture("Movers/movers#lift", -40), new Collider(Shape.Box(2.2f, 0.4f, new(0, -1.7f))) { Surface = LevelParts.Grippy },
            new SceneObject("bar", at: new(0, -2.62f), layer: "grabable") { new GrabEventSender { isPlayerOnly = true }, new Collider(Shape.Box(1.28f, 0.24f)) { IsTrigger = true } },
        };
    }

    static SceneObject End(string name, float x) => new(name, at: new(x, 0), flipped: x > 0, layer: "grabable")
    {
        LevelParts.Picture("Movers/movers#platform-end", -39), new Collider(Shape.Box(0.32f, 0.5f)) { IsTrigger = true },
    };
}
