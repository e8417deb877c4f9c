using System.Numerics;

namespace Engine.Tests;

public class ParticlesTests
{
    static Particles AddToScene(Particles particles) => Scenes.Active.Add(new SceneObject("Effect", position: new(5, 0)) { particles }).Get<Particles>()!;

    [Fact]
    public void Particles_spawn_steadily_or_in_bursts_and_expire()
    {
        Loop.Begin();
        Particles steady = AddToScene(new() { Rate = 30, Lifetime = 0.5f }), burst = AddToScene(new() { Bursts = [new(0, 5), new(0.5f, 2)], Loops = false, Lifetime = 9 }), idle = AddToScene(new() { Rate = 30, Emits = false });
        Loop.Frame(60);
        Assert.Equal((15, 7, 0), (steady.LiveParticles.Length, burst.LiveParticles.Length, idle.LiveParticles.Length));
        steady.Stop();
        idle.Emit(3);
        Loop.Frame(61);
        Assert.Equal((0, 7, 0, false), (steady.LiveParticles.Length, burst.LiveParticles.Length, idle.LiveParticles.Length, burst.Emits));
        burst.Play();
        Loop.Frame(1);
        Assert.Equal(12, burst.LiveParticles.Length);
        burst.Clear();
        Assert.True(burst.LiveParticles.IsEmpty);
    }

    /// <summary>If particles appeared a frame late, an exploding object would vanish a frame before its explosion.</summary>
    [Fact]
    public async Task Particles_started_late_in_a_frame_are_visible_in_it()
    {
        Loop.Begin();
        Task<int> visibleCount = StartLate();
        Loop.Frame(2);
        Assert.Equal(5, await visibleCount);

        static async Task<int> StartLate()
        {
            await After.Frame;
            Particles particles = AddToScene(new() { Bursts = [new(0, 5)], Loops = false });
            await After.FrameEnd;
            return particles.LiveParticles.Length;
        }
    }

    [Fact]
    public void Live_particles_can_be_changed_and_keep_their_order()
    {
        Loop.Begin();
        Particles icons = AddToScene(new() { InWorldSpace = true, Speed = 0, Lifetime = 9 });
        icons.Emit(3);
        uint[] seeds = [icons.LiveParticles[0].Seed, icons.LiveParticles[2].Seed];
        icons.LiveParticles[0].Velocity = new(6, 0);
        icons.LiveParticles[1].Lifetime = -1;
        icons.Object.Position = default;
        Loop.Frame(10);
        Assert.Equal(seeds, new[] { icons.LiveParticles[0].Seed, icons.LiveParticles[1].Seed });
        Assert.Equal(new Vector2(6, 0), icons.LiveParticles[0].Position, (a, b) => Vector2.Distance(a, b) < 1e-4f);
        Assert.Equal(new Vector2(5, 0), icons.LiveParticles[1].Position);
    }
}
