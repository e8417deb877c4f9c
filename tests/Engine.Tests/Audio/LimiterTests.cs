using System.Numerics;

namespace Engine.Tests.Audio;

public class LimiterTests
{
    [Fact]
    public void A_sudden_bang_is_turned_down_before_its_first_wave_is_cut()
    {
        Vector2[] heard = [.. Enumerable.Range(0, 512).Select(i => new Vector2(i < 40 ? 0 : 2 * MathF.Sin((i - 40) * 0.05f)))];

        new Limiter().Apply(heard);

        Assert.InRange(heard.Max(frame => MathF.Abs(frame.X)), 0.8f, 0.91f);
    }
}
