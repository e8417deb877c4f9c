using Mirevale.Effects.UiParticles;

namespace Mirevale.Tests.Effects.UiParticles;

public class UIParticleSystemTests
{
    [Fact]
    public void Particles_spawn_in_batches_but_not_during_pauses()
    {
        UIParticleSystem system = CreateSystem(new() { StartLifetime = new(9, 9) });
        Loop.Frame(1);
        int batch = system.Particles.Count;
        Assert.InRange(batch, 5, 9);
        Loop.Frame(5);
        Assert.Equal(batch, system.Particles.Count);

        system.TimeScaleDependent = true;
        Clock.Pause(system);
        system.EnableSpawnForDuration(0.3f);
        Loop.Frame(20);
        Clock.Resume(system);
        system.SpawnEnabled = false;
        Loop.Frame(30);
        Assert.Equal(batch, system.Particles.Count);
    }

    [Fact]
    public void World_space_particles_stay_in_place_and_are_destroyed_newest_first()
    {
        UIParticleSystem system = CreateSystem(new() { SpawnEnabled = false, WorldSpace = true, StartVelocity = default, SpawnShapeType = ParticleSpawnShapeType.Cone });
        system.Spawn(3);
        Vector2[] before = [.. system.Particles.Select(particle => particle.Position)];
        system.Root.Shift += new Vector2(100, 50);
        Loop.Frame(2);
        Assert.Equal(before, system.Particles.Select(particle => particle.Position));

        List<UIParticle> destroyed = [], all = [.. system.Particles];
        all.ForEach(particle => particle.OnDestroy += destroyed.Add);
        all[1].Kill();
        Loop.Frame(1);
        system.DestroyAllParticles();
        Assert.Equal([all[1], all[2], all[0]], destroyed);
    }

    /// <summary>Each particle is a quad rotated around its centre, with the texture coordinates of its sprite.</summary>
    [Fact]
    public void Particles_replace_the_image()
    {
        UIParticleSystem system = CreateSystem(new()
        {
            SpawnEnabled = false, StartVelocity = default, StartRotation = new(90, 90), StartAngularVelocity = default, UniformSize = false, ParticleSize = new(20, 20, 10, 10),
        });
        system.Spawn(2);
        Loop.Frame(1);
        List<WideVertex> corners = [default, default, default, default];
        ((IVertexModifier)system).ModifyVertices(corners);
        Assert.Equal(8, corners.Count);
        Vector2 bottomLeft = corners[0].Position - system.Particles[0].Position;
        Assert.Equal(5, bottomLeft.X, 0.01f);
        Assert.Equal(-10, bottomLeft.Y, 0.01f);
        Assert.Equal(system.Sprites[0].Area.Low, new(corners[0].Uv0.X, corners[0].Uv0.Y));
        Assert.Equal(system.Sprites[0].Area.High, new(corners[2].Uv0.X, corners[2].Uv0.Y));
    }

    static UIParticleSystem CreateSystem(UIParticleSystem system)
    {
        Loop.Begin();
        var image = new Image();
        system.Root = UiRect.At(Anchor.Center, new(100, 100));
        system.Graphic = image;
        system.Sprites = [Assets.Get<Sprite>("UI/star#gold")!];
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("particles") { system.Root, image, system } });
        return system;
    }
}
