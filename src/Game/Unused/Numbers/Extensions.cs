using System.Reflection;

namespace Mirevale.Unused.Numbers;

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

    /// <summary>Returns a data asset itself, or the matching component of a scene object.</summary>
    public static T? GetInterface<T>(object? holder) where T : class => holder switch
    {
        DataAsset asset => asset as T,
        SceneObject obj => obj.Get<T>(),
        _ => null,
    };

    /// <summary>Returns an object's path below a parent, e.g. "arm/hand". Starts at the root if the object isn't below that parent.</summary>
    public static string GetPathRelativeTo(this SceneObject transform, SceneObject parent)
    {
        var names = new Stack<string>();
        for (SceneObject? current = transform; current != null && current != parent; current = current.Parent)
            names.Push(current.Name);
        return string.Join('/', names);
    }

    /// <summary>Lists all public properties and fields, each on its own line.</summary>
    public static string DumpPropsFields<T>(this T obj) where T : notnull
    {
        Type type = obj.GetType();
        IEnumerable<string> properties = type.GetProperties().Select(property => $"{property.Name}: {property.GetValue(obj)}");
        IEnumerable<string> fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => $"{field.Name}: {field.GetValue(obj)}");
        return string.Join('\n', [$"Type: {type.Name}", .. properties, .. fields]);
    }
}
