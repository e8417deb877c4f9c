namespace Engine.Tests;

public class CurveTests
{
    static readonly Curve Hill = new(new(0, 0), new(1, 2), new(3, -2)), Smooth = new(new(0, 0, 0, 0), new(1, 1, 0, 0)), Saw = new(new(1, 0), new(2, 4)) { Repeats = true };

    [Fact]
    public void Curves_go_through_their_keys_and_hold_or_repeat()
    {
        Assert.Equal([0, 1, 2, 0, -2, -2], new[] { -1, 0.5f, 1, 2, 3, 9 }.Select(Hill.At));
        Assert.Equal([0.15625f, 0.5f, 1], new[] { 0.25f, 0.5f, 1 }.Select(Smooth.At));
        Assert.Equal([2, 2, 0, 3], new[] { 0.5f, 1.5f, 2, 3.75f }.Select(Saw.At));
    }

    [Fact]
    public void Gradients_blend_or_step()
    {
        Color red = new(1, 0, 0), blue = new(0, 0, 1);
        var blended = new Gradient((0.5f, red), (1, blue)) { Alphas = [(0, 1), (1, 0)] };
        Assert.Equal([red, red with { A = 0.5f }, new(0.5f, 0, 0.5f, 0.25f), blue with { A = 0 }], new[] { 0, 0.5f, 0.75f, 2 }.Select(blended.At));
        var stepped = new Gradient((0, red), (0.5f, blue), (1, red)) { Stepped = true };
        Assert.Equal([red, red, blue, blue, red], new[] { -1, 0.4f, 0.5f, 0.9f, 1 }.Select(stepped.At));
    }
}
