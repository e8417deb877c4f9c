namespace Engine.Tests;

public class CurveTests
{
    static readonly Curve Hill = new(new(0, 0), new(1, 2), new(3, -2)), Smooth = new(new(0, 0, 0, 0), new(1, 1, 0, 0)), Saw = new(new(1, 0), new(2, 4)) { Repeats = true };

    [Fact]
    public void Curves_pass_through_their_keys_and_then_hold_or_repeat()
    {
        Assert.Equal([0, 1, 2, 0, -2, -2], new[] { -1, 0.5f, 1, 2, 3, 9 }.Select(Hill.Evaluate));
        Assert.Equal([0.15625f, 0.5f, 1], new[] { 0.25f, 0.5f, 1 }.Select(Smooth.Evaluate));
        Assert.Equal([2, 2, 0, 3], new[] { 0.5f, 1.5f, 2, 3.75f }.Select(Saw.Evaluate));
    }

    [Fact]
    public void Smoothed_curves_pass_through_their_keys_without_overshooting()
    {
        var original = new Curve(new(0, 0), new(1, 1), new(2, 4), new(3, 4), new(4, 0, 5, 5));
        Curve smoothed = original.Smoothed(loops: false), smoothedLoop = original.Smoothed(loops: true);
        Assert.Equal([(0, 0), (2, 2), (0, 0), (0, 0), (5, 5)], smoothed.Keys.ToArray().Select(key => (key.SlopeIn, key.SlopeOut)));
        Assert.Equal(original.Keys.ToArray().Select(key => key.Value), new[] { 0f, 1, 2, 3, 4 }.Select(smoothed.Evaluate));
        Assert.Equal(4, Enumerable.Range(0, 31).Max(i => smoothed.Evaluate(i / 10f)));
        Assert.Equal(0, smoothedLoop.Keys[0].SlopeIn);
        var saw = new Curve(new(0, 0), new(1, -3), new(3, 3), new(4, 0)).Smoothed(loops: true);
        Assert.Equal((-3, -3), (saw.Keys[0].SlopeIn, saw.Keys[^1].SlopeOut));
    }

    [Fact]
    public void Gradients_blend_or_step()
    {
        Color red = new(1, 0, 0), blue = new(0, 0, 1);
        var blended = new Gradient((0.5f, red), (1, blue)) { Alphas = [(0, 1), (1, 0)] };
        Assert.Equal([red, red with { A = 0.5f }, new(0.5f, 0, 0.5f, 0.25f), blue with { A = 0 }], new[] { 0, 0.5f, 0.75f, 2 }.Select(blended.Evaluate));
        var stepped = new Gradient((0, red), (0.5f, blue), (1, red)) { Stepped = true };
        Assert.Equal([red, red, blue, blue, red], new[] { -1, 0.4f, 0.5f, 0.9f, 1 }.Select(stepped.Evaluate));
    }
}
