using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>A sheet of vector drawings, which stay sharp at any size.</summary>
/// <param name="entries">The drawings by name. If the file is a single drawing, its name is empty.</param>
/// <param name="toSheet">Transforms the coordinates of the whole drawing to those of the entries' areas.</param>
/// <param name="edges">The outlines to draw behind the drawings: their shapes in one colour, expanded by `edgeWidth` on all sides. Null if there are none.</param>
/// <param name="baseSheet">The sheet that provides the drawings missing from this one.</param>
sealed class VectorSheet(Dictionary<string, VectorSheet.Entry> entries, SKPicture drawing, SKMatrix toSheet, SKPicture? edges, float edgeWidth, VectorSheet? baseSheet)
{
    /// <summary>A drawing's area on the sheet, its view box (which defines the units for its size and pivot) and its data- attributes.</summary>
    public readonly record struct Entry(SKRect Area, SKRect View, Dictionary<string, string> Metadata);

    public const string EdgeSuffix = ".edge";

    JObject? _info;

    /// <summary>Loads the version prepared at build time. If there is none, parses the SVG file, which is slower.</summary>
    public static VectorSheet Load(AssetFile file)
    {
        string path = GetPrebuiltPath(file, file.Root);
        VectorSheet sheet = File.Exists(path) ? Read(path) : SvgReader.Read(file);
        sheet._info = SpriteInfo.ReadJson(file, sheet.Find("")!.Value.Metadata.GetValueOrDefault("like"));
        return sheet;
    }

    /// <summary>Converts drawings to a format that loads faster, and saves them in a folder next to the content. Logs and skips drawings that can't be read.</summary>
    public static void Prebuild(IEnumerable<AssetFile> drawings, string folder) => Parallel.ForEach(drawings, file =>
    {
        try
        {
            VectorSheet sheet = SvgReader.Read(file);
            string path = GetPrebuiltPath(file, folder);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using var writer = new BinaryWriter(File.Create(path));
            sheet.Write(writer);
        }
        catch (Exception e)
        {
            EngineLog.Error($"{file}: {e.Message}");
        }
    });

    /// <summary>Returns the drawing with this name, or null if there is none.</summary>
    public Entry? Find(string name) => FindOwn(name) ?? baseSheet?.Find(name);

    public SpriteInfo GetInfo(string name) => SpriteInfo.Of(_info, name);

    /// <summary>Renders a drawing by shifting the whole sheet instead of cropping one large image, so that each drawing starts at a whole pixel.</summary>
    public void Draw(SKCanvas canvas, string name, int width, int height)
    {
        if (FindOwn(name) is not { Area: var area })
        {
            baseSheet!.Draw(canvas, name, width, height);
            return;
        }
        canvas.Scale(width / area.Width, height / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.ClipRect(area);
        canvas.Concat(toSheet);
        canvas.DrawPicture(entries.ContainsKey(name) ? drawing : edges);
    }

    static string GetPrebuiltPath(AssetFile file, string folder) => Path.Combine(folder + ".drawn", file.Path);

    Entry? FindOwn(string name)
    {
        if (entries.TryGetValue(name, out Entry entry))
            return entry;
        if (edges is null || !name.EndsWith(EdgeSuffix) || !entries.TryGetValue(name[..^EdgeSuffix.Length], out entry))
            return null;
        SKRect area = entry.Area, view = entry.View;
        area.Inflate(edgeWidth * area.Width / view.Width, edgeWidth * area.Height / view.Height);
        view.Inflate(edgeWidth, edgeWidth);
        return entry with { Area = area, View = view };
    }

    void Write(BinaryWriter file)
    {
        file.Write(entries.Count);
        foreach ((string name, Entry entry) in entries)
        {
            file.Write(name);
            Write(file, entry.Area);
            Write(file, entry.View);
            file.Write(entry.Metadata.Count);
            foreach ((string key, string text) in entry.Metadata)
            {
                file.Write(key);
                file.Write(text);
            }
        }
        Write(file, drawing);
        foreach (float value in toSheet.Values)
            file.Write(value);
        file.Write(edges is not null);
        if (edges is not null)
            Write(file, edges);
        file.Write(edgeWidth);
        file.Write(baseSheet is not null);
        baseSheet?.Write(file);
    }

    static VectorSheet Read(string path)
    {
        using var file = new BinaryReader(File.OpenRead(path));
        return Read(file);
    }

    static VectorSheet Read(BinaryReader file)
    {
        var entries = new Dictionary<string, Entry>();
        for (int remaining = file.ReadInt32(); remaining > 0; remaining--)
            entries.Add(file.ReadString(), new(ReadBox(file), ReadBox(file), ReadMetadata(file)));
        SKPicture drawing = ReadPicture(file);
        var toSheet = new SKMatrix([.. Enumerable.Range(0, 9).Select(_ => file.ReadSingle())]);
        SKPicture? edges = file.ReadBoolean() ? ReadPicture(file) : null;
        return new(entries, drawing, toSheet, edges, file.ReadSingle(), file.ReadBoolean() ? Read(file) : null);
    }

    static void Write(BinaryWriter file, SKRect box)
    {
        foreach (float edge in (ReadOnlySpan<float>)[box.Left, box.Top, box.Right, box.Bottom])
            file.Write(edge);
    }

    static void Write(BinaryWriter file, SKPicture picture)
    {
        using SKData data = picture.Serialize();
        file.Write((int)data.Size);
        file.Write(data.AsSpan());
    }

    static SKRect ReadBox(BinaryReader file) => new(file.ReadSingle(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle());

    static Dictionary<string, string> ReadMetadata(BinaryReader file) =>
        Enumerable.Range(0, file.ReadInt32()).Select(_ => (file.ReadString(), file.ReadString())).ToDictionary();

    static SKPicture ReadPicture(BinaryReader file)
    {
        using SKData data = SKData.CreateCopy(file.ReadBytes(file.ReadInt32()));
        return SKPicture.Deserialize(data);
    }
}
