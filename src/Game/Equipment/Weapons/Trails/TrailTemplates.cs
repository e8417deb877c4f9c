using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>Creates the trails of all kinds of shots: thin, bright lines with a thicker projectile at the head.</summary>
static class TrailTemplates
{
    public const int Order = 90;   // in front of figures, behind muzzle flashes
    const int StuckOrder = -55;   // behind whatever the arrow is stuck in, so the arrow's tip is hidden
    const float StickDepth = 0.2f;   // metres

    static readonly LayerSet StickLayers = Layers.CreateSet("Default", "ground", "grabable", "stickman", "stickman-enemy", "stickman-ignore");

    [Template("Templates/Pool/BulletTrails/Bullet")]
    static SceneObject BuildBullet() => CreateTrail("Bullet", new BulletTrail(), CreateTrailVisual(0.05f, 0.09f, "#FFEBA3", "#FFC93C"), "head", Order + 1);

    [Template("Templates/Pool/BulletTrails/Heavy")]
    static SceneObject BuildHeavyBullet() => CreateTrail("Heavy", new BulletTrail(), CreateTrailVisual(0.12f, 0.16f, "#FFF4DE", "#FFB27A"), "head", Order + 1, scale: 1.6f);

    [Template("Templates/Pool/BulletTrails/Ball")]
    static SceneObject BuildBall() => CreateTrail("Ball", new BulletTrail(), CreateTrailVisual(0.1f, 0.24f, "#F4E9FF", "#8A63D2"), "ball", Order + 1, scale: 1.5f);

    [Template("Templates/Pool/BulletTrails/Golden")]
    static SceneObject BuildGoldenBullet() => CreateTrail("Golden", new BulletTrail(), CreateTrailVisual(0.12f, 0.2f, "#FFF9E3", "#FFC93C", "#E0902B"), "head", Order + 1, scale: 1.4f);

    /// <summary>Creates a ray with a bright core that is only visible for an instant.</summary>
    [Template("Templates/Pool/BulletTrails/Laser")]
    static SceneObject BuildLaser()
    {
        const float lifetime = 0.02f;
        TrailVisual ray = new() { Lifetime = lifetime, Width = 0.24f, Color = Palette.Violet, Order = Order }, core = new() { Lifetime = lifetime, Width = 0.1f, Color = Palette.Cream, Order = Order + 1 };
        SceneObject laser = CreateTrail("Laser", new BulletTrail(), ray, "head", Order + 1);
        laser.Add(core);
        return laser;
    }

    [Template("Templates/Pool/BulletTrails/Arrow")]
    static SceneObject BuildArrow() => CreateStickingTrail("Arrow", new BulletTrail_Arrow_Poisoned { PoisoningDuration = 3 }, CreateTrailVisual(0.03f, 0.08f, "#86CE62", "#5DB05A"), "arrow");

    [Template("Templates/Pool/BulletTrails/Dart")]
    static SceneObject BuildDart() => CreateStickingTrail("Dart", new BulletTrail_Arrow(), CreateTrailVisual(0.03f, 0.08f, "#8FD0FF", "#3FA9F5"), "dart");

    [Template("Templates/Pool/BulletTrails/Rocket")]
    static SceneObject BuildRocket()
    {
        var rocket = new BulletTrail_Firework
        {
            NoiseFrequency = 60, NoiseAmountCurve = new(new(0, 0), new(0.4f, 2.4f), new(1, 0)),
            ExplosionAudioInfo = LevelParts.GetEffectSound("FireworkBurst"),
            TrailGradientList = [.. new[] { "#FF6B75", "#FFC93C", "#37D399", "#3FA9F5", "#C7A6FF" }.Select(static color => CreateFadingGradient(color, "#FFF9E3"))],
        };
        return CreateTrail("Rocket", rocket, CreateTrailVisual(0.12f, 0.14f), "rocket", Order + 1);
    }

    static SceneObject CreateStickingTrail(string name, BulletTrail_Arrow arrow, TrailVisual line, string spriteName)
    {
        (arrow.LayerMask, arrow.HitAudioInfo) = (StickLayers, LevelParts.GetWeaponSound("Arrow"));
        SceneObject root = CreateTrail(name, arrow, line, spriteName, StuckOrder);
        root.FindChild("body")!.LocalPosition = new(StickDepth, 0);
        return root;
    }

    static SceneObject CreateTrail(string name, BulletTrail trail, TrailVisual line, string spriteName, int order, float scale = 1)
    {
        (trail.TrailRenderer, trail.push_before_scene_change) = (line, true);
        var body = new SceneObject("body", scale: new(scale)) { LevelParts.CreatePicture("Weapons/trails#" + spriteName, order) };
        if (trail is not BulletTrail_Arrow)
            trail.Rend = body;
        return new(name) { trail, line, body };
    }

    /// <param name="lifetime">In seconds.</param>
    public static TrailVisual CreateTrailVisual(float lifetime, float width, params string[] colors) => new() { Lifetime = lifetime, Width = width, Order = Order, Gradient = colors.Length > 0 ? CreateFadingGradient(colors) : null, WidthCurve = new(new(0, 1), new(1, 0.3f)) };

    /// <summary>Creates a gradient that starts at the head of the trail and fades out towards its end.</summary>
    static Gradient CreateFadingGradient(params string[] colors) =>
        new([.. colors.Select((color, i) => ((float)i / colors.Length, Color.Parse(color)))]) { Alphas = [(0, 1), (0.4f, 0.8f), (1, 0)] };
}
