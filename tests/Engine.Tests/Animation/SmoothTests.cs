namespace Engine.Tests;

public class SmoothTests
{
    [Fact]
    public void Damping_does_not_depend_on_the_frame_rate()
    {
        float[] Simulate(int frameRate)
        {
            (float position, float speed) = (0, 0);
            var positions = new float[8];
            for (int i = 0; i < frameRate * 2; i++)
            {
                position = DampedSpring.MoveTowards(ref speed, position, 10, time: 0.5f, 1f / frameRate);
                if (i % (frameRate / 4) == frameRate / 4 - 1)
                    positions[i / (frameRate / 4)] = position;
            }
            return positions;
        }
        float[] slow = Simulate(20), fast = Simulate(240);
        Assert.All(slow.Zip(fast), pair => Assert.Equal(pair.First, pair.Second, 3));
        Assert.Equal(slow.Order(), slow);
        Assert.InRange(slow[1], 5, 7);
        Assert.InRange(slow[7], 9.9f, 10);
    }

    [Fact]
    public void Noise_varies_between_0_and_1_without_jumps()
    {
        float[] values = [.. Enumerable.Range(-20_000, 40_000).Select(i => Noise.Sample(i / 100f, 7.3f))];
        Assert.All(values, value => Assert.InRange(value, 0, 1));
        Assert.InRange(values.Average(), 0.45f, 0.55f);
        Assert.InRange(values.Max() - values.Min(), 0.6f, 1);
        Assert.True(values.Zip(values.Skip(1), (a, b) => Math.Abs(a - b)).Max() < 0.03f);
        Assert.Equal(0.5f, Noise.Sample(3, -4));
    }
}
