using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>A temple slab that starts walking when the player lies down behind it, giving them cover. In the end, it trips and becomes a bridge. The origin is on the ground.</summary>
public class WalkingSlab : Component, IDamagable
{
    const float Width = 1.2f, Height = 3.4f, FootHeight = 0.12f;   // metres
    const float FollowerDistance = 5,   // maximum distance from the slab to the player, in metres
        MaxFollowerHeight = 2;   // metres above the ground
    const float MaxFollowerSpeed = 2;   // m/s; faster players are still tumbling
    const float WakingTime = 1, FallTime = 0.8f, BlinkTime = 0.15f;   // seconds
    const float StepCycleLength = 1.1f,   // metres walked in two steps
        Stride = 0.16f,   // metres
        StepHeight = 0.14f,   // metres
        SwayAngle = 1.6f;   // degrees

    public float Speed = 1.3f;   // m/s
    public float RestX,   // the X position where the slab takes a break
        RestTime = 2,   // seconds
        TripX;   // the X position where the slab trips
    public SceneEvent OnTrip = new();
    public Cover Cover;   // enabled from when the slab wakes up until it trips
    public Body Body;
    public SceneObject Stone, RestingFace, StartledFace;
    public SceneObject[] Feet = [];
    public AudioSource GrindingSound, ThudSound;

    Routine? _walkRoutine;
    float _distanceWalked;
    bool _isResting;
    double _blinkEndTime;

    /// <summary>Makes the slab blink instead of taking damage.</summary>
    public void TakeDamage(DamageArgs args) => _blinkEndTime = Clock.Now + BlinkTime;

    protected override void OnStarted()
    {
        Reset();
        this.Listen<OnInGameRestartEvent>(_ => Reset());
    }

    protected override void OnFrame()
    {
        RestingFace.Active = !StartledFace.Active && (_isResting || Clock.Now < _blinkEndTime);
        float phase = _distanceWalked / StepCycleLength * MathF.Tau;
        Stone.LocalAngle = SwayAngle * MathF.Sin(phase);
        for (int i = 0; i < Feet.Length; i++, phase += MathF.PI)
            Feet[i].LocalPosition = new((i - 0.5f) * 0.4f - Stride * MathF.Cos(phase), StepHeight * Math.Max(0, MathF.Sin(phase)));
    }

    void Reset()
    {
        _walkRoutine?.Stop();
        GrindingSound.Stop();
        (_distanceWalked, _isResting, StartledFace.Active, Cover.Enabled) = (0, true, false, false);
        _walkRoutine = Run(Stroll());
    }

    IEnumerator<After> Stroll()
    {
        yield return After.True(HasFollower);
        (_isResting, Cover.Enabled) = (false, true);
        yield return After.Seconds(WakingTime);
        for (GrindingSound.Play(); Object.Position.X < RestX;)
            yield return Walk();
        GrindingSound.Stop();
        _isResting = true;
        yield return After.Seconds(RestTime);
        _isResting = false;
        for (GrindingSound.Play(); Object.Position.X < TripX;)
            yield return Walk();
        GrindingSound.Stop();
        (StartledFace.Active, Cover.Enabled) = (true, false);
        OnTrip.Invoke();
        (Vector2 start, Vector2 end) = (Object.Position, Object.Position + new Vector2(Width / 2, -Width / 2));
        for (float t = 0; t < 1; t = Math.Min(1, t + Clock.Step / FallTime))
            yield return Tip(t * t);
        yield return Tip(1);
        ThudSound.Play();

        After Tip(float fraction)
        {
            Body.MoveTo(Vector2.Lerp(start, end, fraction));
            Body.RotateTo(-90 * fraction);
            return After.Step;
        }
    }

    After Walk()
    {
        _isResting = SController.PlayerFigure is { } figure && figure.GetCurrentRootT().Position.X < Object.Position.X - FollowerDistance;
        if (_isResting)
            return After.Step;
        float distance = Speed * Clock.Step;
        _distanceWalked += distance;
        Body.MoveTo(Object.Position + new Vector2(distance, 0));
        return After.Step;
    }

    bool HasFollower() =>
        SController.PlayerFigure is { IsFree: true } figure && figure.physicsController.GetRootVelocity().Length() < MaxFollowerSpeed
        && figure.GetCurrentRootT().Position - Object.Position is { X: > -FollowerDistance and < 0, Y: < MaxFollowerHeight };

    [Template("Prefabs/LevelObjects/WalkingSlab")]
    static SceneObject Build()
    {
        var slab = new WalkingSlab
        {
            Cover = new() { AimPoint = new(0, 2) }, Body = new() { Kinematic = true }, Feet = [BuildFoot(), BuildFoot()], GrindingSound = LevelParts.CreateSound("Audio/Level#rumble"), ThudSound = LevelParts.CreateSound("Audio/Level#gate"),
            RestingFace = new("rest") { LevelParts.CreatePicture("Props/slab#rest", -19) }, StartledFace = new("oops") { LevelParts.CreatePicture("Props/slab#oops", -18) },
        };
        slab.GrindingSound.Loop = true;
        slab.Stone = new("stone", position: new(0, FootHeight)) { LevelParts.CreatePicture("Props/slab#slab", -20), slab.RestingFace, slab.StartledFace };
        return new("WalkingSlab")
        {
            slab, slab.Cover, slab.Body, new RestartableBody(), LevelParts.CreateImpactSound("Brick"), slab.GrindingSound, slab.ThudSound, new Collider(Shape.Box(Width, Height, new(0, Height / 2 + FootHeight))), slab.Feet[0], slab.Feet[1], slab.Stone,
        };
    }

    static SceneObject BuildFoot() => new("foot") { LevelParts.CreatePicture("Props/slab#foot", -39) };
}
