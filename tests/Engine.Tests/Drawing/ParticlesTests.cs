using System.Numerics;

namespace Engine.Tests;

public class ParticlesTests
{
    static Particles Add(Particles particles) => Scenes.Active.Add(new SceneObject("Effect", at: new(5, 0)) { particles }).Get<Particles>()!;

    [Fact]
    public void They_come_by_rate_and_burst_and_go_when_their_life_is_over()
    {
        Loop.Begin();
        Particles steady = Add(new() { Rate = 30, Lifetime = 0.5f }), once = Add(new() { Bursts = [new(0, 5), new(0.5f, 2)], Loops = false, Lifetime = 9 }), waits = Add(new() { Rate = 30, Emits = false });
        Loop.Frame(60);
        Assert.Equal((15, 7, 0), (steady.Live.Length, once.Live.Length, waits.Live.Length));
        steady.Stop();
        waits.Emit(3);
        Loop.Frame(61);
        Assert.Equal((0, 7, 0, false), (steady.Live.Length, once.Live.Length, waits.Live.Length, once.Emits));
        once.Play();
        Loop.Frame(1);
        Assert.Equal(12, once.Live.Length);
        once.Clear();
        Assert.True(once.Live.IsEmpty);
    }

    /// <summary>Or something would be gone for one picture before its blast is seen.</summary>
    [Fact]
    public async Task What_begins_late_in_a_frame_is_seen_in_it()
    {
        Loop.Begin();
        Task<int> seen = Begin();
        Loop.Frame(2);
        Assert.Equal(5, await seen);

        static async Task<int> Begin()
        {
            await After.Frame;
            Particles late = Add(new() { Bursts = [new(0, 5)], Loops = false });
            await After.FrameEnd;
            return late.Live.Length;
        }
    }

    [Fact]
    public void They_can_be_steered_and_keep_their_order()
    {
        Loop.Begin();
        Particles icons = Add(new() { InWorld = true, Speed = 0, Lifetime = 9 });
        icons.Emit(3);
        uint[] seeds = [icons.Live[0].Seed, icons.Live[2].Seed];
        icons.Live[0].Velocity = new(6, 0);
        icons.Live[1].Lifetime = -1;
        icons.Object.Position = default;
        Loop.Frame(10);
        Assert.Equal(seeds, new[] { icons.Live[0].Seed, icons.Live[1].Seed });
        Assert.Equal(new Vector2(6, 0), icons.Live[0].Position, (a, b) => Vector2.Distance(a, b) < 1e-4f);
        Assert.Equal(new Vector2(5, 0), icons.Live[1].Position);
    }
}
