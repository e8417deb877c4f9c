using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A glass lift on the outside of a building, with a door on every floor. Its gate holds the passenger back but lets shots through. The origin is the middle of the cabin floor.</summary>
public class GlassLift : Component
{
    const float HalfWidth = 1.4f,   // metres from the middle of the cabin to its gate
        Height = 3.1f,   // metres
        DoorGap = 0.16f;   // metres between the gate and the doors
    const float MeanSpeed = 2.2f,   // m/s
        MaxRideTime = 2.8f;   // seconds; long rides go faster to stay within this limit
    const float DoorTime = 0.25f,   // seconds
        OpenDoorScale = 0.04f;   // fraction of an open door that stays visible

    public Body Cabin;
    public AudioSource BellSound, HumSound;
    public float[] Floors = [];   // heights of the floors in world space, in metres

    SceneObject[] _doors = [];
    Vector2 _startPosition;
    Routine? _rideRoutine;

    public bool IsMoving => _rideRoutine is { IsOver: false };

    /// <summary>Closes all doors, moves to the given height and rings the bell.</summary>
    public void GoTo(float floorHeight) => _rideRoutine = Run(Ride(floorHeight));

    /// <summary>Opens the door on the current floor.</summary>
    public void Open() => OpenDoorAt(Floors.MinBy(floorHeight => MathF.Abs(floorHeight - Object.Position.Y)));

    protected override void OnStarted()
    {
        _startPosition = Object.Position;
        _doors = [.. Floors.Select(floorHeight => Scenes.Active.Add(BuildDoor(new(_startPosition.X + HalfWidth + DoorGap, floorHeight + Height))))];
        this.Listen<OnInGameRestartEvent>(_ => Reset());
    }

    IEnumerator<After> Ride(float floorHeight)
    {
        OpenDoorAt(null);
        float start = Object.Position.Y, time = MathF.Min(MathF.Abs(floorHeight - start) / MeanSpeed, MaxRideTime);
        HumSound.Play();
        for (float t = 0; t < 1;)
        {
            t = Math.Min(1, t + Clock.Step / time);
            Cabin.MoveTo(_startPosition with { Y = float.Lerp(start, floorHeight, t * t * (3 - 2 * t)) });
            yield return After.Step;
        }
        HumSound.Stop();
        BellSound.Play();
    }

    void OpenDoorAt(float? floorHeight)
    {
        for (int i = 0; i < Floors.Length; i++)
        {
            bool isOpen = Floors[i] == floorHeight;
            _doors[i].Get<Collider>()!.Enabled = !isOpen;
            _doors[i].TweenScale(new(1, isOpen ? OpenDoorScale : 1), DoorTime);
        }
    }

    void Reset()
    {
        _rideRoutine?.Stop();
        HumSound.Stop();
        OpenDoorAt(null);
        Object.Position = _startPosition;
        Cabin.MoveTo(_startPosition);   // replaces the move left pending by an interrupted ride
    }

    /// <summary>Creates a door that opens upwards. The origin is the middle of its top edge.</summary>
    static SceneObject BuildDoor(Vector2 position) => new("lift door", position, layer: "ground") { new Collider(Shape.Box(0.1f, Height, new(0, -Height / 2))), LevelParts.CreatePicture("Props/tower#door", 91) };

    [Template("Prefabs/LevelObjects/GlassLift")]
    static SceneObject Build()
    {
        var lift = new GlassLift { Cabin = new() { Kinematic = true }, BellSound = LevelParts.CreateSound("Audio/Level#lift-bell"), HumSound = LevelParts.CreateSound("Audio/Level#winch") };
        lift.HumSound.Loop = true;
        return new("GlassLift")
        {
            lift, lift.Cabin, lift.BellSound, lift.HumSound, new LiftPassenger(),
            new Collider(Shape.Box(2 * HalfWidth + 0.42f, 0.3f, new(0, -0.15f))) { Surface = LevelParts.GrippySurface },
            new Collider(Shape.Box(2 * HalfWidth + 0.2f, 0.2f, new(0, Height + 0.1f))),
            new Collider(Shape.Box(0.2f, Height, new(-HalfWidth, Height / 2))),
            new SceneObject("gate", position: new(HalfWidth, 0), layer: "projectile") { new Collider(Shape.Box(0.1f, Height, new(0, Height / 2))), LevelParts.CreatePicture("Props/tower#gate", 91) },
            new SceneObject("back") { LevelParts.CreatePicture("Props/tower#cabin", -62) },
            new SceneObject("front") { LevelParts.CreatePicture("Props/tower#cabin-front", 90) },
        };
    }
}
