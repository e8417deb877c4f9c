using Mirevale.Effects.UiParticles;

namespace Mirevale.Menus.Roulettes;

/// <summary>Creates the stars that twinkle on valuable items.</summary>
static class SparkleEmitter
{
    public static UIParticleSystem Build()
    {
        const float size = 22;
        Sprite star = Assets.Get<Sprite>("Menus/ceremony#sparkle")!;
        var sparkles = new UIParticleSystem
        {
            Root = UiRect.Fill(), Graphic = new Image { Sprite = star, CatchesPointer = false }, Sprites = [star],
            StartLifetime = new(0.5f, 0.9f), StartVelocity = new(0, 10), StartAngularVelocity = default, ParticleSizeUniform = new(0.7f * size, 1.3f * size),
            SpawnDelay = new(0.1f, 0.25f), SpawnBatchSize = new(1, 2), Color = new(Palette.Sun, Palette.Cream), SizeOverLifetime = new(new(0, 0), new(0.3f, 1), new(1, 0)),
        };
        _ = new SceneObject("sparkles") { sparkles.Root, sparkles.Graphic, sparkles };
        return sparkles;
    }
}
