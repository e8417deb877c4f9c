using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Gadgets;

/// <summary>Creates the gadgets, and the previews figures carry on their backs.</summary>
static class GadgetTemplates
{
    const int BackOrder = -20,   // behind the torso
        HandOrder = 56;   // between the torso and the near arm

    [Template("Prefabs/Gadgets/Jetpack")]
    static SceneObject BuildJetpack()
    {
        var jetpack = new JetpackController
        {
            rb = new() { Mass = 1.5f },
            GripCollider = new(Shape.Circle(0.25f)) { IsTrigger = true, Enabled = false },
            force = 200, maxRbVelocityMagnitude = 9, maxFuel = 2.5f,
            FuelGauge = CreateSprite("fuel", BackOrder + 1),
            indicatorColor = new((0, Palette.Mint), (0.5f, Palette.Sun), (1, Palette.Crimson)),
            effects = [CreateFlame(-0.23f), CreateFlame(0.09f)],
            audioSource = LevelParts.CreateSound("Audio/Ropes#jet"),
            Smoke = CreateSmoke(),
        };
        jetpack.Handle = new("handle", position: new(0.42f, 0.2f), layer: "grabable") { CreateSprite("jetpack-handle", HandOrder), jetpack.GripCollider };
        (jetpack.audioSource.Loop, jetpack.audioSource.Volume) = (true, 0);
        SceneObject pack = CreatePack("jetpack");
        jetpack.Shell = pack.Get<SpriteVisual>()!;
        pack.Add(new SceneObject("gauge", position: new(-0.07f, -0.08f)) { jetpack.FuelGauge });
        pack.Add(new SceneObject("smoke", position: new(-0.07f, -0.4f)) { jetpack.Smoke });
        foreach (SceneObject flame in jetpack.effects)
            pack.Add(flame);
        return new("Jetpack", layer: "splinter")
        {
            jetpack, jetpack.rb, jetpack.audioSource, new Collider(Shape.Box(0.55f, 0.8f, PackPosition)), pack, jetpack.Handle,
        };
    }

    /// <summary>Creates a parachute: an arc of canvas panels above a handle, each hinged to the next.</summary>
    [Template("Prefabs/Gadgets/Parachute")]
    static SceneObject BuildParachute()
    {
        const int canvasCount = 5;
        const float cordLength = 2.25f, canvasWidth = 0.84f, canvasThickness = 0.12f, angleStep = 22;
        var parachute = new ParachuteController
        {
            handle = new() { Mass = 0.3f },
            canvases = [.. Enumerable.Range(0, canvasCount).Select(static _ => new Body { Mass = 0.4f, Drag = 5 })],
            ropes = [.. Enumerable.Range(0, canvasCount).Select(static _ => new SceneObject("rope") { CreateSprite("cord", BackOrder - 1) })],
            controllForce = 4, parachuteMask = Layers.CreateSet("canopy"),
            OpeningSound = AudioInfoSO.Get("Ropes/Parachute"),
        };
        var root = new SceneObject("Parachute") { parachute, new SceneObject("handle") { parachute.handle, CreateSprite("parachute-handle", HandOrder) } };
        for (int i = 0; i < canvasCount; i++)
        {
            float angle = angleStep * (canvasCount / 2 - i);
            var canvas = new SceneObject("canvas", position: cordLength * Geometry.Direction(90 + angle), angle: angle, layer: "canopy")
            {
                new SceneObject("picture") { i % 2 == 0 ? CreateSprite("canvas", BackOrder) : CreateSprite("canvas-light", BackOrder + 1) },
                parachute.canvases[i], new Collider(Shape.Box(canvasWidth, canvasThickness)),
                new TetherJoint { OtherBody = parachute.handle, Anchor = default, OtherAnchor = default, Length = cordLength },
            };
            if (i > 0)
                canvas.Add(new HingeJoint { OtherBody = parachute.canvases[i - 1], Anchor = new(-canvasWidth / 2, 0), OtherAnchor = new(canvasWidth / 2, 0), Limits = new() { Min = -8, Max = 8 } });
            root.Add(canvas);
            root.Add(parachute.ropes[i]);
        }
        return root;
    }

    [Template("Prefabs/Gadgets/Jetpack_Preview")]
    static SceneObject BuildJetpackPreview() => CreateBackPreview(CreatePack("jetpack"));

    [Template("Prefabs/Gadgets/Parachute_Preview")]
    static SceneObject BuildParachutePreview() => CreateBackPreview(CreatePack("parachute-pack"));

    /// <summary>The position of a pack on the figure's back, relative to the "spine1" limb.</summary>
    static Vector2 PackPosition => new(-0.2f, 0.1f);

    static SceneObject CreatePack(string spriteName) => new(spriteName, position: PackPosition) { CreateSprite(spriteName, BackOrder) };

    static SceneObject CreateBackPreview(SceneObject pack)
    {
        var piece = new PreviewObject { TargetLimbName = "spine1" };
        pack.Add(piece);
        return new("preview") { new GadgetPreviewBasic { Objects = [piece] }, pack };
    }

    static Particles CreateSmoke()
    {
        Particles smoke = ParticleFactory.CreatePuffs(0, ParticleSource.Circle(0.15f), new(0.25f, 0.5f), "#8F86A8", "#6E6680", "#B4ACC8");
        (smoke.Emits, smoke.Loops, smoke.Rate, smoke.Order) = (false, true, 7, BackOrder - 1);
        return smoke;
    }

    static SceneObject CreateFlame(float x) => new("flame", position: new(x, -0.46f), active: false) { CreateSprite("flame", BackOrder - 1) };

    internal static SpriteVisual CreateSprite(string name, int order) => LevelParts.CreatePicture("Gadgets/gadgets#" + name, order);
}
