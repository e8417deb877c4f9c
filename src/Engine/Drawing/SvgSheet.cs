using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>
/// A drawing: one picture, or a sheet on which each svg element with an id is one. If the root names an edge (data-edge="4 #231942"),
/// each picture has a second one, 'id.edge': its shapes in that colour and wider all round, to lie behind it.
/// </summary>
sealed class SvgSheet
{
    /// <summary>A picture's rectangle on the sheet, and its own view box: sizes and the pivot are measured in that.</summary>
    public readonly record struct Figure(SKRect Area, SKRect View);

    const string Edge = ".edge";
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";
    readonly Dictionary<string, Figure> _figures = [];
    readonly SKSvg _drawing = new();
    readonly SKPicture? _edges;
    readonly SKMatrix _toSheet;
    readonly float _edgeWidth;

    public SvgSheet(string text)
    {
        XElement root = XElement.Parse(text);
        SKRect all = ViewBox(root);
        _figures[""] = new(all, all);
        foreach (XElement e in Pictures(root))
        {
            SKRect view = ViewBox(e);
            _figures[IdOf(e)] = new(SKRect.Create(Number(e, "x", 0), Number(e, "y", 0), Number(e, "width", view.Width), Number(e, "height", view.Height)), view);
        }
        _drawing.FromSvg(text);
        // The library draws at the file's width and height; we draw in the units of its view box.
        _toSheet = SKMatrix.CreateTranslation(all.Left, all.Top).PreConcat(SKMatrix.CreateScale(all.Width / Number(root, "width", all.Width), all.Height / Number(root, "height", all.Height)));
        if (root.Attribute("data-edge")?.Value.Split(' ') is not [var width, var ink]) return;
        _edgeWidth = float.Parse(width, CultureInfo.InvariantCulture);
        _edges = _drawing.SkiaModel.ToSKPicture(WiderShapes.Of(_drawing.Model!, _edgeWidth, SKColor.Parse(ink)));
    }

    /// <summary>The pictures in a file, looked up without drawing it; a file that is one picture has an empty name.</summary>
    public static IEnumerable<string> NamesIn(AssetFile file)
    {
        XElement root = XElement.Parse(file.Text);
        string[] names = [.. Pictures(root).Select(IdOf).DefaultIfEmpty("")];
        return root.Attribute("data-edge") is null ? names : [.. names, .. names.Select(name => name + Edge)];
    }

    /// <summary>Null if there is no such picture.</summary>
    public Figure? Find(string name)
    {
        if (_figures.TryGetValue(name, out Figure figure)) return figure;
        if (_edges is null || !name.EndsWith(Edge) || !_figures.TryGetValue(name[..^Edge.Length], out figure)) return null;
        SKRect area = figure.Area, view = figure.View;
        area.Inflate(_edgeWidth * area.Width / view.Width, _edgeWidth * area.Height / view.Height);
        view.Inflate(_edgeWidth, _edgeWidth);
        return new(area, view);
    }

    /// <summary>The whole sheet is drawn moved, not cut from one big picture, so that each picture begins at a whole pixel.</summary>
    public void Draw(SKCanvas canvas, string name, int width, int height)
    {
        SKRect area = Find(name)!.Value.Area;
        canvas.Scale(width / area.Width, height / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.ClipRect(area);
        canvas.Concat(_toSheet);
        canvas.DrawPicture(_figures.ContainsKey(name) ? _drawing.Picture : _edges);
    }

    static IEnumerable<XElement> Pictures(XElement root) => root.Elements(Svg + "svg").Where(e => e.Attribute("id") is not null);
    static string IdOf(XElement picture) => picture.Attribute("id")!.Value;

    static SKRect ViewBox(XElement e) => e.Attribute("viewBox")?.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) is [var x, var y, var width, var height]
        ? SKRect.Create(Number(x), Number(y), Number(width), Number(height))
        : throw new FormatException($"<{e.Name.LocalName} id=\"{e.Attribute("id")?.Value}\"> needs a viewBox of four numbers.");

    static float Number(XElement e, string name, float ifNone) => e.Attribute(name) is { } number ? Number(number.Value) : ifNone;
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
