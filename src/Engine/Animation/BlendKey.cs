using Newtonsoft.Json.Linq;

namespace Engine;

public sealed record BlendKey(float At, MotionClip Clip)
{
    internal static BlendKey Read(JToken json) => json is JArray { Count: 2 } key
        ? new((float)key[0], Assets.Get<MotionClip>((string)key[1]!) ?? throw new FormatException($"There is no clip '{key[1]}'."))
        : throw new FormatException("A blend key must look like [0.5, \"path/to/clip\"].");
}
