using System.Numerics;

namespace Engine.Tests;

public class TweenTests
{
    /// <summary>The expected values of a one-second tween from 0 to 1, read every 0.25 seconds.</summary>
    public static readonly TheoryData<string, Func<Tween, Tween>, string> Cases = new()
    {
        { "default settings", t => t, "0.44 0.75 0.94 1 end" },
        { "linear", t => t.With(Ease.Linear), "0.25 0.5 0.75 1 end" },
        { "with a curve", t => t.With(new Curve(new(0, 0), new(0.5f, 3), new(1, 1))), "1.5 3 2 1 end" },
        { "delayed", t => t.With(Ease.Linear).Delay(0.5f), "0 0 0.25 0.5 0.75 1 end" },
        { "repeated", t => t.With(Ease.Linear).Repeat(2), "0.25 0.5 0.75 1 0.25 0.5 0.75 1 end" },
        { "back and forth", t => t.With(Ease.Linear).Repeat(2, backAndForth: true), "0.25 0.5 0.75 1 0.75 0.5 0.25 0 end" },
        { "endless", t => t.With(Ease.InQuad).Repeat(-1, backAndForth: true), "0.06 0.25 0.56 1 0.56 0.25 0.06 0 0.06 0.25" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Tweens_follow_their_settings(string name, Func<Tween, Tween> configure, string expected)
    {
        Assert.NotEmpty(name);
        Loop.Begin(new BareHost { Options = new() { FrameRate = 16 } });
        float value = 9;
        var values = new List<string>();
        bool isOver = false;
        configure(Tween.Value(this, 0, 1, 1, v => value = v)).Then(() => isOver = true);
        Assert.Equal(0, value);
        while (!isOver && values.Count < 10)
        {
            Loop.Frame(4);
            values.Add($"{value:0.##}");
        }
        if (isOver)
            values.Add("end");
        Assert.Equal(expected, string.Join(' ', values));
    }

    [Fact]
    public void Tweens_start_from_the_current_value_and_end_at_their_target()
    {
        Loop.Begin();
        SceneObject sceneObject = Scenes.Active.Add(new("thing"));
        int endCount = 0;
        sceneObject.TweenPosition(new(4, 0), 1).Delay(0.1f).Then(() => endCount++);
        sceneObject.Position = new(2, 0);
        sceneObject.TweenAngle(90, 0.5f).Repeat(4, backAndForth: true).Then(() => endCount++);
        Loop.Frame(30);
        Assert.InRange(sceneObject.Position.X, 2.1f, 3.9f);
        Tween.Complete(sceneObject);
        Assert.Equal((new Vector2(4, 0), 0f, 2), (sceneObject.Position, sceneObject.Angle, endCount));
        sceneObject.TweenScale(new(3), 0);
        Loop.Frame(1);
        Assert.Equal(new Vector2(3), sceneObject.Scale);
        sceneObject.TweenPosition(default, 0.1f).Then(() => { endCount++; sceneObject.Destroy(); Tween.Complete(sceneObject); });
        sceneObject.TweenAngle(5, 0.1f).Then(() => endCount++);   // never completes, because its object is destroyed first
        Loop.Frame(20);
        Assert.Equal(3, endCount);
    }

    [Fact]
    public void Punches_and_shakes_return_to_the_original_value()
    {
        Loop.Begin();
        SceneObject sceneObject = Scenes.Active.Add(new("thing", angle: 10, scale: new(2, 3)));
        sceneObject.PunchScale(new(1, 0), 0.5f, vibrato: 8, elasticity: 0);
        sceneObject.ShakeAngle(20, 0.5f);
        (float maxScale, float minScale, float maxAngle, float minAngle) = (0, 9, 0, 90);
        for (int i = 0; i < 31; i++)
        {
            Loop.Frame(1);
            (maxScale, minScale) = (Math.Max(maxScale, sceneObject.Scale.X), Math.Min(minScale, sceneObject.Scale.X));
            (maxAngle, minAngle) = (Math.Max(maxAngle, sceneObject.Angle), Math.Min(minAngle, sceneObject.Angle));
        }
        Assert.InRange(maxScale, 2.7f, 3);
        Assert.Equal(2, minScale);
        Assert.InRange(maxAngle, 11, 30);
        Assert.InRange(minAngle, -10, 9);
        Assert.Equal((new Vector2(2, 3), 10f), (sceneObject.Scale, sceneObject.Angle));
    }
}
