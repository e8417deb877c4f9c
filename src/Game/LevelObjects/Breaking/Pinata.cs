using Mirevale.Gameplay;
using Mirevale.LevelObjects.Fairground;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.Machines;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>A piñata that hangs from balloons and carries a flag. Bursts when the player touches the flag. The origin is the centre.</summary>
public class Pinata : Component
{
    const int Order = -48;
    const float SwayAngle = 5,   // degrees to either side
        SwayTime = 1.1f;   // seconds from one side to the other

    public SceneEvent OnBurst = new();
    public BreakableCage Shell;
    public Balloon Balloons;
    public AudioSource Sound;

    protected override void OnStarted()
    {
        Shell.Bars!.LocalAngle = -SwayAngle;
        Shell.Bars.TweenAngle(SwayAngle, SwayTime).With(Ease.InOutSine).Repeat(-1, backAndForth: true);
    }

    void Burst()
    {
        Shell.Break();
        Balloons.FlyAway();
        Sound.Play();
        for (int angle = 0; angle < 360; angle += 90)
            FX.Particle("Confetti", Object.Position, angle);
        OnBurst.Invoke();
    }

    [Template("Prefabs/LevelObjects/Pinata")]
    static SceneObject Build()
    {
        SceneObject flag = ObjectiveTemplates.BuildFlag(), donkey = new("donkey", flipped: true) { LevelParts.CreatePicture("Props/pinata#donkey", Order) };
        SceneObject[] filling =
        [
            BuildPiece("head", new(-0.6f, 0.4f)), BuildPiece("rump", new(0.3f, 0)),
            .. new[] { "sweet", "lolly", "sweet", "sweet", "lolly", "sweet", "sweet", "lolly" }.Select(static (name, i) => BuildPiece(name, new(-0.6f + i % 4 * 0.4f, -0.2f + i / 4 * 0.4f))),
        ];
        var pinata = new Pinata
        {
            Shell = new() { Bars = donkey, ObjectsToRelease = [.. filling] },
            Balloons = new(),
            Sound = LevelParts.CreateSound("Audio/Level#pinata"),
        };
        flag.LocalPosition = new(0, 0.2f);
        flag.Add(new Collider(Shape.Box(2, 2, new(0, -0.2f))) { IsTrigger = true });
        flag.Add(pinata.Balloons);
        flag.Add(new SceneObject("balloons", position: new(0, 2.5f)) { LevelParts.CreatePicture("Props/pinata#balloons", Order - 8) });
        flag.Get<GameFlag>()!.OnActivate.Add(pinata.Burst);

        var root = new SceneObject("Pinata") { pinata, pinata.Shell, pinata.Sound, flag, donkey };
        foreach (SceneObject piece in filling)
            root.Add(piece);
        ItemTemplates.HideMoney(root, default, flag.Get<GameFlag>()!.OnActivate, chance: 1);
        return root;
    }

    /// <summary>Creates a sweet or a piece of the shell. Neither collides with figures.</summary>
    internal static SceneObject BuildPiece(string name, Vector2 position)
    {
        SpriteVisual picture = LevelParts.CreatePicture("Props/pinata#" + name, Order + 1);
        Box bounds = picture.LocalBounds;
        return new(name, position, layer: "splinter", active: false)
        {
            picture, new Collider(Shape.Box(bounds.Size.X, bounds.Size.Y, bounds.Center)) { Surface = new(0.6f, Bounce: 0.5f, BounceMix: CombineMode.Maximum) }, new Body { Mass = 0.5f },
            new RandomForceOnActivate { _force = new() { Value = new() { Min = 2, Max = 5 } }, _angle = new() { Value = new() { Min = 30, Max = 150 } }, _torque = new() { Value = new() { Min = -0.2f, Max = 0.2f } } },
        };
    }
}
