using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A value animated by clips: part of an object's transform, such as "arm/hand.Angle", or a member of the object or one of its components.</summary>
abstract class AnimatedValue
{
    /// <summary>Finds the value called `name` below `root`. Its rest value comes from `restRoot`, an unmodified copy of the same objects.</summary>
    public static AnimatedValue Bind(string name, SceneObject root, SceneObject restRoot, IEnumerable<MotionClip> clips)
    {
        Dictionary<MotionClip, MotionTrack> tracks = clips.Distinct().Where(clip => clip.Tracks.ContainsKey(name)).ToDictionary(clip => clip, clip => clip.Tracks[name]);
        (object target, string value) = Find(root, name);
        (object restTarget, _) = Find(restRoot, name);
        if (target is SceneObject o && TransformValues.TryGetValue(value, out var accessors))
            return Create(accessors.Get((SceneObject)restTarget), v => accessors.Set(o, v), value.Equals("Angle", StringComparison.OrdinalIgnoreCase) ? LerpAngle : float.Lerp, GetNumberFunction);
        if (Member.Of(target.GetType(), value) is not { } member)
            return Create(GetColor(restTarget).A, alpha => SetColor(target, GetColor(target) with { A = alpha }), float.Lerp, GetNumberFunction);
        object? restValue = member.Get(restTarget);
        if (restValue is float number)
            return Create(number, CreateSetter<float>(target, member), float.Lerp, GetNumberFunction);
        if (restValue is int integer)
            return Create(integer, v => member.Set(target, (int)MathF.Round(v)), float.Lerp, GetNumberFunction);
        if (restValue is Color color)
            return Create(color, CreateSetter<Color>(target, member), Color.Lerp, static track => track.Colors is { } colors ? colors.Evaluate : null);
        return Create(restValue, v => member.Set(target, v), static (a, b, fraction) => fraction < 0.5f ? a : b, track => GetStepFunction(track, member.Type));

        AnimatedValue Create<T>(T restValue, Action<T> set, Func<T, T, float, T> lerp, Func<MotionTrack, Func<float, T>?> getEvaluator) =>
            new AnimatedValue<T>(restValue, set, lerp,
                tracks.ToDictionary(t => t.Key, t => getEvaluator(t.Value) ?? throw new FormatException($"{t.Key}: the values of '{name}' have the wrong type.")));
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

    static (object Target, string Value) Find(SceneObject root, string name)
    {
        int dot = name.LastIndexOf('.');
        string value = name[(dot + 1)..];
        if ((dot < 0 ? root : root.FindChild(name[..dot])) is not { } owner)
            return Member.FindComponent(root, name);
        if (TransformValues.ContainsKey(value) || Member.Of(typeof(SceneObject), value) is not null)
            return (owner, value);
        return (owner.Components.Find(HasValue) ?? throw new FormatException($"'{name}': no component on {owner.Name} has that member."), value);

        bool HasValue(Component c) =>
            Member.Of(c.GetType(), value) is not null || c is Visual or Graphic && value.Equals("Alpha", StringComparison.OrdinalIgnoreCase);
    }

    static Color GetColor(object target) => target is Visual visual ? visual.Color : ((Graphic)target).Color;

    static void SetColor(object target, Color color)
    {
        if (target is Visual visual)
            visual.Color = color;
        else
            ((Graphic)target).Color = color;
    }

    static Func<float, float>? GetNumberFunction(MotionTrack track) => track.Numbers is { } numbers ? numbers.Evaluate : null;

    static Func<float, object?>? GetStepFunction(MotionTrack track, Type type)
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

    /// <summary>Interpolates along the shorter arc, e.g. from 350° through 0° to 10°.</summary>
    static float LerpAngle(float from, float to, float fraction) => fraction == 1 ? to : from + Geometry.NormalizeAngle(to - from) * fraction;

    /// <summary>Returns a setter that reuses one boxed value, so that animating creates no garbage.</summary>
    static Action<T> CreateSetter<T>(object target, Member member) where T : struct
    {
        object box = default(T);
        return value =>
        {
            Unsafe.Unbox<T>(box) = value;
            member.Set(target, box);
        };
    }
}
