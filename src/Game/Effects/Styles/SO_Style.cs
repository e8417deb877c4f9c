namespace Mirevale.Effects.Styles;

public class SO_Style : DataAsset, IStyle
{
    public static readonly Color Undefined = new(1, 0, 1);   // magenta, so missing colours are easy to spot

    readonly EngineLogger _log = new("SO_Style");

    public List<KeyValue<string, Color>> Colors = [];

    readonly Dictionary<string, Color> _colorsDict = [];

    public void Init()
    {
        _colorsDict.Clear();
        foreach ((string id, Color color) in Colors)
            _colorsDict.Add(id, color);
    }

    public Color GetColor(string id)
    {
        if (_colorsDict.TryGetValue(id, out Color color))
            return color;
        _log.Error($"Color '{id}' is not defined in style '{Name}'!");
        return Undefined;
    }
}
