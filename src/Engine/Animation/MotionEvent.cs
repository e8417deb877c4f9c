using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Calls a <see cref="SceneCallAttribute">marked</see> method on a component of the animator's object, with at most one constant argument.</summary>
public sealed class MotionEvent(float at, string call, JToken? with)
{
    public float At => at;
    public string Call => call;
    public JToken? With => with;

    internal static MotionEvent Read(JToken json) => json is JArray { Count: 2 or 3 } parts
        ? new((float)parts[0], (string)parts[1]!, parts.Count == 3 ? parts[2] : null)
        : throw new FormatException("An event is [time, \"Method\"] or [time, \"Method\", constant].");
}
