using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>How a clip changes one value. Numbers and colours are interpolated, and anything else holds until the next key.</summary>
public sealed class MotionTrack
{
    /// <summary>The curve of a numeric value, or null if the value isn't a number.</summary>
    public Curve? Numbers { get; private set; }
    internal readonly Gradient? Colors;
    internal readonly (float At, JToken Value)[] Steps = [];

    internal MotionTrack(JToken json)
    {
        (float At, JToken Value)[] keys = [.. json.Select(static key => ((float)key[0]!, key[1]!))];
        if (keys is [(_, { Type: JTokenType.Integer or JTokenType.Float }), ..])
            Numbers = (Curve)JsonFormats.All[typeof(Curve)](json);
        else if (keys is [(_, { Type: JTokenType.String } first), ..] && ((string)first!).StartsWith('#'))
            Colors = new([.. keys.Select(static key => (key.At, Color.Parse((string?)key.Value)))]);
        else
            Steps = keys;
    }

    internal void Smooth(bool loops) => Numbers = Numbers?.Smoothed(loops);
}
