using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A value animated by clips: part of an object's transform, such as "arm/hand.Angle", or a member of one of its components.</summary>
abstract class AnimatedValue
{
    /// <summary>'rest' is the same tree as its template builds it, which provides the rest values.</summary>
    public static AnimatedValue Bind(string name, SceneObject root, SceneObject rest, IEnumerable<MotionClip> clips)
    {
        Dictionary<MotionClip, MotionTrack> tracks = clips.Distinct().Where(clip => clip.Tracks.ContainsKey(name)).ToDictionary(clip => clip, clip => clip.Tracks[name]);
        (object on, string value) = Find(root, name);
        (object model, _) = Find(rest, name);
        if (on is SceneObject o && TransformValues.TryGetValue(value, out var place))
            return Make(place.Get((SceneObject)model), v => place.Set(o, v), value.Equals("Angle", StringComparison.OrdinalIgnoreCase) ? LerpAngle : float.Lerp, NumbersOf);
        if (Member.Of(on.GetType(), value) is not { } member)
            return Make(ColorOf(model).A, alpha => SetColor(on, ColorOf(on) with { A = alpha }), float.Lerp, NumbersOf);
        object? atRest = member.Get(model);
        if (atRest is float number)
            return Make(number, Writer<float>(on, member), float.Lerp, NumbersOf);
        if (atRest is int whole)
            return Make(whole, v => member.Set(on, (int)MathF.Round(v)), float.Lerp, NumbersOf);
        if (atRest is Color color)
            return Make(color, Writer<Color>(on, member), Color.Lerp, static track => track.Colors is { } colors ? colors.At : null);
        return Make(atRest, v => member.Set(on, v), static (a, b, fraction) => fraction < 0.5f ? a : b, track => StepsOf(track, member.Type));

        AnimatedValue Make<T>(T atRest, Action<T> set, Func<T, T, float, T> lerp, Func<MotionTrack, Func<float, T>?> read) =>
            new AnimatedValue<T>(atRest, set, lerp,
                tracks.ToDictionary(t => t.Key, t => read(t.Value) ?? throw new FormatException($"{t.Key}: the values of '{name}' are of the wrong kind.")));
    }

    public abstract void Pose(AnimatorLayer[] layers);

    static readonly Dictionary<string, (Func<SceneObject, float> Get, Action<SceneObject, float> Set)> TransformValues = new(StringComparer.OrdinalIgnoreCase)
    {
        ["X"] = (static o => o.LocalPosition.X, static (o, x) => o.LocalPosition = o.LocalPosition with { X = x }),
        ["Y"] = (static o => o.LocalPosition.Y, static (o, y) => o.LocalPosition = o.LocalPosition with { Y = y }),
        ["Angle"] = (static o => o.LocalAngle, static (o, angle) => o.LocalAngle = angle),
        ["Scale"] = (static o => o.Scale.X, static (o, scale) => o.Scale = new(scale)),
        ["ScaleX"] = (static o => o.Scale.X, static (o, x) => o.Scale = o.Scale with { X = x }),
        ["ScaleY"] = (static o => o.Scale.Y, static (o, y) => o.Scale = o.Scale with { Y = y }),
    };

    static (object On, string Value) Find(SceneObject root, string name)
    {
        int dot = name.LastIndexOf('.');
        string value = name[(dot + 1)..];
        if ((dot < 0 ? root : root.FindChild(name[..dot])) is not { } at)
            return Member.FindComponent(root, name);
        if (TransformValues.ContainsKey(value) || Member.Of(typeof(SceneObject), value) is not null)
            return (at, value);
        return (at.Components.Find(Has) ?? throw new FormatException($"'{name}': nothing on {at.Name} has that value."), value);

        bool Has(Component c) =>
            Member.Of(c.GetType(), value) is not null || c is Visual or Graphic && value.Equals("Alpha", StringComparison.OrdinalIgnoreCase);
    }

    static Color ColorOf(object on) => on is Visual visual ? visual.Color : ((Graphic)on).Color;

    static void SetColor(object on, Color color)
    {
        if (on is Visual visual)
            visual.Color = color;
        else
            ((Graphic)on).Color = color;
    }

    static Func<float, float>? NumbersOf(MotionTrack track) => track.Numbers is { } numbers ? numbers.At : null;

    static Func<float, object?>? StepsOf(MotionTrack track, Type type)
    {
        (float At, object? Value)[] steps = [.. track.Steps.Select(step => (step.At, new ValueReader("").Read(step.Value, type)))];
        if (steps.Length == 0)
            return null;
        return t =>
        {
            int last = steps.Length - 1;
            while (last > 0 && steps[last].At > t)
                last--;
            return steps[last].Value;
        };
    }

    /// <summary>Takes the short way round.</summary>
    static float LerpAngle(float from, float to, float fraction) => fraction == 1 ? to : from + Geometry.NormalizeAngle(to - from) * fraction;

    /// <summary>Reuses one boxed value, so posing creates no garbage.</summary>
    static Action<T> Writer<T>(object on, Member member) where T : struct
    {
        object box = default(T);
        return value =>
        {
            Unsafe.Unbox<T>(box) = value;
            member.Set(on, box);
        };
    }
}
