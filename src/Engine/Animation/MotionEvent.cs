using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Calls a method marked with <see cref="SceneCallAttribute"/> on a component beside the animator, with at most one constant argument.</summary>
public sealed class MotionEvent(float time, string method, JToken? argument)
{
    public float At => time;
    public string Call => method;
    public JToken? With => argument;

    internal static MotionEvent Read(JToken json) => json is JArray { Count: 2 or 3 } parts
        ? new((float)parts[0], (string)parts[1]!, parts.Count == 3 ? parts[2] : null)
        : throw new FormatException("An event must look like [time, \"Method\"] or [time, \"Method\", argument].");
}
