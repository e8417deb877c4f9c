using System.Reflection;

namespace Mirevale.Unused.Numbers;

/// <summary>Small words for vectors, lists and objects.</summary>
public static class Extensions
{
    public static float MinXY(this Vector2 v) => Math.Min(v.X, v.Y);

    public static float MaxXY(this Vector2 v) => Math.Max(v.X, v.Y);

    public static Vector2 SetX(this Vector2 v, float value) => v with { X = value };

    public static Vector2 SetY(this Vector2 v, float value) => v with { Y = value };

    public static Vector2 AddX(this Vector2 v, float value) => v with { X = v.X + value };

    public static Vector2 AddY(this Vector2 v, float value) => v with { Y = v.Y + value };

    public static Vector2 MulX(this Vector2 v, float value) => v with { X = v.X * value };

    public static Vector2 MulY(this Vector2 v, float value) => v with { Y = v.Y * value };

    public static Vector2 SetAxis(this Vector2 v, Axis2D axis, float value)
    {
        v[(int)axis] = value;
        return v;
    }

    public static void Swap<T>(this IList<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);

    /// <summary>A data asset itself, or a component of a scene object.</summary>
    public static T? GetInterface<T>(object? holder) where T : class => holder switch
    {
        DataAsset asset => asset as T,
        SceneObject obj => obj.Get<T>(),
        _ => null,
    };

    /// <summary>The names on the way down from the parent; from the root if it is none.</summary>
    public static string GetPathRelativeTo(this SceneObject transform, SceneObject parent)
    {
        var names = new Stack<string>();
        for (SceneObject? at = transform; at != null && at != parent; at = at.Parent)
            names.Push(at.Name);
        return string.Join('/', names);
    }

    /// <summary>All public values, a line each.</summary>
    public static string DumpPropsFields<T>(this T obj) where T : notnull
    {
        Type type = obj.GetType();
        IEnumerable<string> properties = type.GetProperties().Select(property => $"{property.Name}: {property.GetValue(obj)}");
        IEnumerable<string> fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => $"{field.Name}: {field.GetValue(obj)}");
        return string.Join('\n', [$"Type: {type.Name}", .. properties, .. fields]);
    }
}
