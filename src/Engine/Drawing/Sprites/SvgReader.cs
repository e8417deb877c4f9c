using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>
/// Reads SVG files. A file is either a single drawing or a sheet, on which each svg element with an ID is a drawing. If the root has data-edge="4 #231942",
/// each drawing also gets an outline, "id.edge": its shapes in that colour, expanded on all sides, to be drawn behind it. A sheet can be based on another one
/// next to it (data-like="Scout"), with some colours replaced (data-colors="#old #new #old #new"). It then only contains the drawings that differ.
/// </summary>
static class SvgReader
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>Returns the names of all drawings in a file without rendering them. If the file is a single drawing, its name is empty.</summary>
    public static IEnumerable<string> GetNames(AssetFile file)
    {
        XElement root = XElement.Parse(file.Text);
        string[] names = [.. GetDrawings(root).Select(GetId).DefaultIfEmpty("")];
        if (root.Attribute("data-edge") is not null)
            names = [.. names, .. names.Select(name => name + VectorSheet.EdgeSuffix)];
        return FindBase(file, root) is { } baseFile ? names.Union(GetNames(baseFile)) : names;
    }

    public static VectorSheet Read(AssetFile file) => Read(file, static text => text);

    static VectorSheet Read(AssetFile file, Func<string, string> recolor)
    {
        XElement root = XElement.Parse(file.Text);
        return Read(recolor(file.Text), FindBase(file, root) is { } baseFile ? Read(baseFile, text => recolor(ReplaceColors(text, root))) : null);
    }

    static VectorSheet Read(string text, VectorSheet? baseFile)
    {
        XElement root = XElement.Parse(text);
        SKRect sheetBox = ReadViewBox(root);
        var entries = new Dictionary<string, VectorSheet.Entry> { [""] = new(sheetBox, sheetBox, GetMetadata(root)) };
        foreach (XElement e in GetDrawings(root))
        {
            SKRect view = ReadViewBox(e);
            entries[GetId(e)] = new(SKRect.Create(Number(e, "x", 0), Number(e, "y", 0), Number(e, "width", view.Width), Number(e, "height", view.Height)), view, GetMetadata(e));
        }
        var drawing = new SKSvg();
        drawing.FromSvg(text);
        // Svg.Skia scales drawings to the file's width and height, but we need viewBox units.
        SKMatrix toSheet = SKMatrix.CreateTranslation(sheetBox.Left, sheetBox.Top).PreConcat(SKMatrix.CreateScale(sheetBox.Width / Number(root, "width", sheetBox.Width), sheetBox.Height / Number(root, "height", sheetBox.Height)));
        if (root.Attribute("data-edge")?.Value.Split(' ') is not [var width, var ink])
            return new(entries, drawing.Picture!, toSheet, null, 0, baseFile);
        float edgeWidth = float.Parse(width, CultureInfo.InvariantCulture);
        SKPicture edges = drawing.SkiaModel.ToSKPicture(OutlineExpander.Expand(drawing.Model!, edgeWidth, SKColor.Parse(ink)))!;
        return new(entries, drawing.Picture!, toSheet, edges, edgeWidth, baseFile);
    }

    static AssetFile? FindBase(AssetFile file, XElement root) => root.Attribute("data-like") is not { Value: var name } ? null
        : file.FindSibling(name, file.Extension) ?? throw new FormatException($"There is no drawing '{name}' in the same folder.");

    static string ReplaceColors(string text, XElement root)
    {
        var colors = (root.Attribute("data-colors")?.Value ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);
        return Regex.Replace(text, "#[0-9A-Fa-f]{6}", color => colors.GetValueOrDefault(color.Value, color.Value));
    }

    static IEnumerable<XElement> GetDrawings(XElement root) => root.Elements(Svg + "svg").Where(e => e.Attribute("id") is not null);
    static string GetId(XElement drawing) => drawing.Attribute("id")!.Value;

    static Dictionary<string, string> GetMetadata(XElement e) =>
        e.Attributes().Where(a => a.Name.LocalName.StartsWith("data-")).ToDictionary(a => a.Name.LocalName["data-".Length..], a => a.Value);

    static SKRect ReadViewBox(XElement e) =>
        e.Attribute("viewBox")?.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) is [var x, var y, var width, var height]
        ? SKRect.Create(Number(x), Number(y), Number(width), Number(height))
        : throw new FormatException($"<{e.Name.LocalName} id=\"{e.Attribute("id")?.Value}\"> needs a viewBox of four numbers.");

    static float Number(XElement e, string name, float fallback) => e.Attribute(name) is { } number ? Number(number.Value) : fallback;
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
