using Mirevale.Effects.UiParticles;

namespace Mirevale.Menus.Roulettes;

/// <summary>Creates confetti in three shapes, each with its own emitter.</summary>
static class ConfettiEmitters
{
    const float BurstTime = 0.8f;   // seconds, real time

    static readonly Gradient Colors = new((0, Palette.Sun), (0.2f, Palette.Tangerine), (0.4f, Palette.Mint), (0.55f, Palette.Sky), (0.7f, Palette.Violet), (0.85f, Palette.Cream)) { Stepped = true };

    public static List<UIParticleSystem> Build(float speed) => [.. Enumerable.Range(0, 3).Select(shape => Build(Assets.Get<Sprite>($"Menus/ceremony#paper-{shape}")!, speed))];

    public static SceneObject InGroup(this List<UIParticleSystem> particles, Vector2 position = default)
    {
        SceneObject group = new("confetti", position: position);
        particles.ForEach(emitter => group.Add(emitter.Object));
        return group;
    }

    /// <summary>Removes any confetti that's still in the air and throws a new burst.</summary>
    public static void Burst(this List<UIParticleSystem> particles)
    {
        foreach (UIParticleSystem emitter in particles)
        {
            emitter.DestroyAllParticles();
            emitter.EnableSpawnForDuration(BurstTime);
        }
    }

    static UIParticleSystem Build(Sprite paper, float speed)
    {
        var particles = new UIParticleSystem
        {
            Root = UiRect.At(Anchor.Center, default), Graphic = new Image { Sprite = paper, CatchesPointer = false }, Sprites = [paper], SpawnEnabled = false,
            SpawnShapeType = ParticleSpawnShapeType.Circle, SpawnShapeCircle = new() { OuterRadius = 60 },
            StartVelocity = new(0.3f * speed, speed), Gravity = new(0, 0, -700, -350), StartLifetime = new(1.2f, 2.4f),
            StartRotation = new(0, 360), StartAngularVelocity = new(-240, 240), ParticleSizeUniform = new(30, 46),
            RandomColor = true, RandomColorGradient = Colors, SizeOverLifetime = new(new(0, 1), new(0.8f, 1), new(1, 0)),
        };
        _ = new SceneObject("confetti") { particles.Root, particles.Graphic, particles };
        return particles;
    }
}
