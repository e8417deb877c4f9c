using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>The crown of a hollow tree. When the player flies through the hole at the top, leaves rustle and birds take off.</summary>
public class Treetop : Component, ITriggerListener
{
    const int LeavesOrder = 62;   // in front of figures, except for the forearm nearer the camera
    const double Cooldown = 1;   // seconds, so the figure's limbs don't each make the leaves rustle
    const float ShakeTime = 0.8f, FlightTime = 4, WingBeatCount = 22;

    static readonly Vector2 HolePosition = new(1.2f, 4.7f), ShakeScale = new(0.05f, 0.14f);
    static readonly Vector2[] Perches = [new(-3.2f, 3.95f), new(-1.1f, 5.25f), new(-0.2f, 5.28f), new(3, 4.18f), new(3.9f, 3.9f)];

    public SceneObject[] Birds = [];
    public AudioSource RustleSound;

    double _cooldownEndTime;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Clock.Now < _cooldownEndTime || other.GetInParents<SController>() is not { IsPlayer: true })
            return;
        _cooldownEndTime = Clock.Now + Cooldown;
        Tween.Complete(Object);
        Object.PunchScale(ShakeScale, ShakeTime, vibrato: 6);
        FX.Particle("Leaves", Object.Position + HolePosition, 90);
        RustleSound.Play();
        foreach ((int i, SceneObject bird) in Birds.Index())
            FlyOff(bird, Perches[i]);
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => ReturnBirds());

    static void FlyOff(SceneObject bird, Vector2 perch)
    {
        Tween.Stop(bird);
        Vector2 flightOffset = new(5 * (perch.X - HolePosition.X), 12 + perch.Y);
        Tween.Value(bird, 0, 1, FlightTime, t =>
        {
            bird.LocalPosition = perch + flightOffset * t;
            bird.Children[0].Scale = new(1, -MathF.Cos(t * WingBeatCount * MathF.Tau));
        }).With(Ease.Linear);
    }

    void ReturnBirds()
    {
        foreach ((int i, SceneObject bird) in Birds.Index())
        {
            Tween.Stop(bird);
            bird.LocalPosition = Perches[i];
            bird.Children[0].Scale = Vector2.One;
        }
    }

    /// <summary>Creates a tree crown. The origin is the top of the trunk.</summary>
    public static SceneObject Build(Vector2 position)
    {
        var treetop = new Treetop { Birds = [.. Perches.Select(BuildBird)], RustleSound = LevelParts.CreateSound("Audio/Level#rustle") };
        var crown = new SceneObject("crown", position: position, layer: "zone")
        {
            treetop, treetop.RustleSound, LevelParts.CreatePicture("Props/tree#crown", -55), LevelParts.CreatePicture("Props/tree#hole", -54), LevelParts.CreatePicture("Props/tree#leaves", LeavesOrder),
            new Collider(Shape.Box(1.8f, 0.6f, HolePosition)) { IsTrigger = true },
        };
        foreach (SceneObject bird in treetop.Birds)
            crown.Add(bird);
        return crown;
    }

    static SceneObject BuildBird(Vector2 perch)
    {
        var bird = new SceneObject("bird", position: perch) { LevelParts.CreatePicture("Props/tree#bird", -53) };
        bird.Add(new SceneObject("wing", position: new(0.04f, 0.28f)) { LevelParts.CreatePicture("Props/tree#bird-wing", -52) });
        bird.Flipped = perch.X < HolePosition.X;
        return bird;
    }
}
