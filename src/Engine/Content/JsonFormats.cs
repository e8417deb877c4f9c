using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Reads values that JSON has no type for, such as points, colours and curves.</summary>
static class JsonFormats
{
    public static readonly Dictionary<Type, Func<JToken, object>> All = new()
    {
        [typeof(Vector2)] = static json => ReadNumbers(json) is [var x, var y] ? new Vector2(x, y) : throw new FormatException("A point must look like [x, y]."),
        [typeof(Color)] = static json => ReadColor(json),
        [typeof(LayerSet)] = static json => json.Values<string>().Aggregate(LayerSet.None, static (set, name) => set | LayerSet.Of(Layers.Parse(name!))),
        [typeof(Curve)] = static json => new Curve([.. json.Select(ReadCurveKey)]),
        [typeof(Gradient)] = ReadGradient,
        [typeof(MotionTrack)] = static json => new MotionTrack(json),
        [typeof(MotionEvent)] = MotionEvent.Read,
        [typeof(BlendKey)] = BlendKey.Read,
    };

    static float[] ReadNumbers(JToken json) => json is JArray list ? [.. list.Values<float>()] : [];

    static Color ReadColor(JToken? json) => Color.Parse((string?)json);

    static CurveKey ReadCurveKey(JToken json) => ReadNumbers(json) switch
    {
        [var t, var value] => new(t, value),
        [var t, var value, var slopeIn, var slopeOut] => new(t, value, slopeIn, slopeOut),
        _ => throw new FormatException("A curve key must look like [t, value] or [t, value, slopeIn, slopeOut]."),
    };

    static Gradient ReadGradient(JToken json) => new([.. GetKeys(json, "colors").Select(static key => ((float)key[0]!, ReadColor(key[1])))])
    {
        Alphas = [.. GetKeys(json, "alphas").Select(static key => ((float)key[0]!, (float)key[1]!))],
    };

    static IEnumerable<JArray> GetKeys(JToken gradient, string name) => gradient[name]?.Cast<JArray>() ?? [];
}
