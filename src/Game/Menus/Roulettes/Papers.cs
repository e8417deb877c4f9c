using Mirevale.Effects.UiParticles;

namespace Mirevale.Menus.Roulettes;

/// <summary>Coloured papers that are thrown up and sink, of three shapes.</summary>
static class Papers
{
    /// <summary>In real seconds.</summary>
    const float Time = 0.8f;

    static readonly Gradient Colors = new((0, Paint.Sun), (0.2f, Paint.Tangerine), (0.4f, Paint.Mint), (0.55f, Paint.Sky), (0.7f, Paint.Violet), (0.85f, Paint.Cream)) { Stepped = true };

    public static List<UIParticleSystem> Build(float speed) => [.. Enumerable.Range(0, 3).Select(shape => Build(Assets.Get<Sprite>($"Menus/ceremony#paper-{shape}")!, speed))];

    public static SceneObject Together(this List<UIParticleSystem> papers, Vector2 at = default)
    {
        SceneObject together = new("papers", at: at);
        papers.ForEach(system => together.Add(system.Object));
        return together;
    }

    /// <summary>Throws new ones for a moment, in place of those that still fly.</summary>
    public static void Burst(this List<UIParticleSystem> papers)
    {
        foreach (UIParticleSystem system in papers)
        {
            system.DestroyAllParticles();
            system.EnableSpawnForDuration(Time);
        }
    }

    static UIParticleSystem Build(Sprite paper, float speed)
    {
        var papers = new UIParticleSystem
        {
            Root = UiRect.At(Anchor.Center, default), Graphic = new Image { Sprite = paper, CatchesPointer = false }, Sprites = [paper], SpawnEnabled = false,
            SpawnShapeType = ParticleSpawnShapeType.Circle, SpawnShapeCircle = new() { OuterRadius = 60 },
            StartVelocity = new(0.3f * speed, speed), Gravity = new(0, 0, -700, -350), StartLifetime = new(1.2f, 2.4f),
            StartRotation = new(0, 360), StartAngularVelocity = new(-240, 240), ParticleSizeUniform = new(30, 46),
            RandomColor = true, RandomColorGradient = Colors, SizeOverLifetime = new(new(0, 1), new(0.8f, 1), new(1, 0)),
        };
        _ = new SceneObject("papers") { papers.Root, papers.Graphic, papers };
        return papers;
    }
}
