namespace Engine.Tests;

public class SmoothTests
{
    [Fact]
    public void Damping_is_the_same_on_every_display()
    {
        float[] Follow(int rate)
        {
            (float at, float speed) = (0, 0);
            var seen = new float[8];
            for (int i = 0; i < rate * 2; i++)
            {
                at = Smooth.Damp(ref speed, at, 10, time: 0.5f, 1f / rate);
                if (i % (rate / 4) == rate / 4 - 1)
                    seen[i / (rate / 4)] = at;
            }
            return seen;
        }
        float[] slow = Follow(20), fast = Follow(240);
        Assert.All(slow.Zip(fast), pair => Assert.Equal(pair.First, pair.Second, 3));
        Assert.Equal(slow.Order(), slow);
        Assert.InRange(slow[1], 5, 7);
        Assert.InRange(slow[7], 9.9f, 10);
    }

    [Fact]
    public void Noise_wanders_between_0_and_1_without_jumps()
    {
        float[] line = [.. Enumerable.Range(-20_000, 40_000).Select(i => Noise.At(i / 100f, 7.3f))];
        Assert.All(line, value => Assert.InRange(value, 0, 1));
        Assert.InRange(line.Average(), 0.45f, 0.55f);
        Assert.InRange(line.Max() - line.Min(), 0.6f, 1);
        Assert.True(line.Zip(line.Skip(1), (a, b) => Math.Abs(a - b)).Max() < 0.03f);
        Assert.Equal(0.5f, Noise.At(3, -4));
    }
}
