using System.Numerics;

namespace Engine.Tests.Audio;

public class LimiterTests
{
    [Fact]
    public void Sudden_peaks_are_turned_down_before_they_clip()
    {
        Vector2[] samples = [.. Enumerable.Range(0, 512).Select(i => new Vector2(i < 40 ? 0 : 2 * MathF.Sin((i - 40) * 0.05f)))];

        new Limiter().Apply(samples);

        Assert.InRange(samples.Max(frame => MathF.Abs(frame.X)), 0.8f, 0.91f);
    }
}
