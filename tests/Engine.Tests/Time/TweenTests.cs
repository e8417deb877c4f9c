using System.Numerics;

namespace Engine.Tests;

public class TweenTests
{
    /// <summary>What a tween from 0 to 1 over one second shows after each quarter of a second, four frames long.</summary>
    public static readonly TheoryData<string, Func<Tween, Tween>, string> Cases = new()
    {
        { "as it is", t => t, "0.44 0.75 0.94 1 end" },
        { "linear", t => t.With(Ease.Linear), "0.25 0.5 0.75 1 end" },
        { "by a curve", t => t.With(new Curve(new(0, 0), new(0.5f, 3), new(1, 1))), "1.5 3 2 1 end" },
        { "late", t => t.With(Ease.Linear).Delay(0.5f), "0 0 0.25 0.5 0.75 1 end" },
        { "twice", t => t.With(Ease.Linear).Repeat(2), "0.25 0.5 0.75 1 0.25 0.5 0.75 1 end" },
        { "there and back", t => t.With(Ease.Linear).Repeat(2, backAndForth: true), "0.25 0.5 0.75 1 0.75 0.5 0.25 0 end" },
        { "for ever", t => t.With(Ease.InQuad).Repeat(-1, backAndForth: true), "0.06 0.25 0.56 1 0.56 0.25 0.06 0 0.06 0.25" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Tweens_go_their_way(string name, Func<Tween, Tween> change, string expected)
    {
        Assert.NotEmpty(name);
        Loop.Begin(new BareHost { Options = new() { FrameRate = 16 } });
        float value = 9;
        var seen = new List<string>();
        bool isOver = false;
        change(Tween.Value(this, 0, 1, 1, v => value = v)).Then(() => isOver = true);
        Assert.Equal(0, value);
        while (!isOver && seen.Count < 10)
        {
            Loop.Frame(4);
            seen.Add($"{value:0.##}");
        }
        if (isOver)
            seen.Add("end");
        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void Tweens_start_from_the_value_at_that_moment_and_end_where_they_shall()
    {
        Loop.Begin();
        SceneObject thing = Scenes.Active.Add(new("thing"));
        int ends = 0;
        thing.TweenPosition(new(4, 0), 1).Delay(0.1f).Then(() => ends++);
        thing.Position = new(2, 0);
        thing.TweenAngle(90, 0.5f).Repeat(4, backAndForth: true).Then(() => ends++);
        Loop.Frame(30);
        Assert.InRange(thing.Position.X, 2.1f, 3.9f);
        Tween.Complete(thing);
        Assert.Equal((new Vector2(4, 0), 0f, 2), (thing.Position, thing.Angle, ends));
        thing.TweenScale(new(3), 0);
        Loop.Frame(1);
        Assert.Equal(new Vector2(3), thing.Scale);
        thing.TweenPosition(default, 0.1f).Then(() => { ends++; thing.Destroy(); Tween.Complete(thing); });
        thing.TweenAngle(5, 0.1f).Then(() => ends++);   // its target is gone by then
        Loop.Frame(20);
        Assert.Equal(3, ends);
    }

    [Fact]
    public void A_punch_or_shake_returns_to_where_it_began()
    {
        Loop.Begin();
        SceneObject thing = Scenes.Active.Add(new("thing", turn: 10, scale: new(2, 3)));
        thing.PunchScale(new(1, 0), 0.5f, vibrato: 8, elasticity: 0);
        thing.ShakeAngle(20, 0.5f);
        (float widest, float narrowest, float most, float least) = (0, 9, 0, 90);
        for (int i = 0; i < 31; i++)
        {
            Loop.Frame(1);
            (widest, narrowest) = (Math.Max(widest, thing.Scale.X), Math.Min(narrowest, thing.Scale.X));
            (most, least) = (Math.Max(most, thing.Angle), Math.Min(least, thing.Angle));
        }
        Assert.InRange(widest, 2.7f, 3);
        Assert.Equal(2, narrowest);
        Assert.InRange(most, 11, 30);
        Assert.InRange(least, -10, 9);
        Assert.Equal((new Vector2(2, 3), 10f), (thing.Scale, thing.Angle));
    }
}
