using Mirevale.Effects;
using Mirevale.Effects.Bursts;

namespace Mirevale.Tests.Effects;

public class FXTests
{
    [Fact]
    public void Effects_return_to_their_pool_after_fading()
    {
        using Play play = Figures.OpenSandbox();
        FadingEffect effect = FX.Particle("Wood", new(3, 2), 90)!;
        Assert.Equal(new(3, 2), effect.Object.Position);
        play.Wait(0.5);
        Assert.True(effect.Object.Active);
        play.Wait(1);
        Assert.False(effect.Object.Active);
        Assert.Same(effect, FX.Particle("FX/Particles/Wood", default, 0, defaultPathPrefix: false));
    }

    /// <summary>Reused stains must be fully opaque again.</summary>
    [Fact]
    public void Stains_appear_and_fade_after_a_while()
    {
        using Play play = Figures.OpenSandbox();
        Decal stain = FX.CreateDecal(default, 2, "")!;
        Vector2 fullScale = Assets.Get<Template>("FX/Decals/Decal_Blood_0")!.Sample.Scale * 2;
        Assert.InRange(stain.Object.Scale.X, 0.8f * fullScale.X, 0.9f * fullScale.X);
        play.Wait(0.5);
        Assert.Equal(fullScale, stain.Object.Scale);
        play.Until(() => stain.spriteRend.Color.A < 0.5f, 10);
        play.Until(() => !stain.Object.Active, 10);
        Assert.Same(stain, FX.CreateDecal(default, 1));
        Assert.Equal(1, stain.spriteRend.Color.A);
    }

    [Fact]
    public void Blood_can_be_turned_off()
    {
        using Play play = Figures.OpenSandbox();
        Game.Data.Settings.EnableBlood = false;
        FX.BloodSplatter(default, 1);
        Assert.Null(Scenes.First<Decal>());
        Game.Data.Settings.EnableBlood = true;
        FX.BloodSplatter(default, 1);
        Assert.NotNull(Scenes.First<Decal>());
    }

    [Fact]
    public void Glass_breaks_into_splinters_according_to_its_area()
    {
        using Play play = Figures.OpenSandbox();
        var pane = new MeshVisual { Mesh = new() };
        pane.Mesh.SetVertices([new Vertex(default, 0, default), new Vertex(Vector2.UnitX, 0, default), new Vertex(Vector2.UnitY, 0, default)]);
        pane.Mesh.SetTriangles([0, 1, 2]);
        Scenes.Active.Add(new SceneObject("pane", position: new(5, 5), angle: 90) { pane });
        FX.GlassBreak(pane, 0.1f);
        play.Frames(1);
        Span<Particle> splinters = Scenes.First<Effect>()!.particle.LiveParticles;
        Assert.InRange(splinters.Length, 10, 15);
        Assert.InRange(splinters[0].Position.X, 3.8f, 5.2f);
    }
}
