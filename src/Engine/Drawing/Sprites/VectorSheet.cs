using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>Pictures on one sheet, kept as the strokes they are drawn with, so that they come out sharp in every size.</summary>
/// <param name="entries">By their names. A file that is one picture has it under an empty name.</param>
/// <param name="toSheet">From the units of the drawing to those in which the figures' areas are measured.</param>
/// <param name="edges">The same figures in one colour and wider all round by 'edgeWidth', if they have a second picture to lie behind them.</param>
/// <param name="baseSheet">Has the pictures that this one doesn't draw anew.</param>
sealed class VectorSheet(Dictionary<string, VectorSheet.Entry> entries, SKPicture drawing, SKMatrix toSheet, SKPicture? edges, float edgeWidth, VectorSheet? baseSheet)
{
    /// <summary>A picture's rectangle on the sheet, its own view box, in which sizes and the pivot are measured, and what its data- attributes say.</summary>
    public readonly record struct Entry(SKRect Area, SKRect View, Dictionary<string, string> Metadata);

    public const string EdgeSuffix = ".edge";

    JObject? _info;

    /// <summary>As the build left it, which spares the program all that reads drawings; where it didn't, read anew.</summary>
    public static VectorSheet Load(AssetFile file)
    {
        string path = PrebuiltPath(file, file.Root);
        VectorSheet sheet = File.Exists(path) ? Read(path) : SvgReader.Read(file);
        sheet._info = SpriteInfo.ReadJson(file);
        return sheet;
    }

    /// <summary>Beside a content folder, for programs that start later. One that can't be read is left out, and so has its error line there.</summary>
    public static void Prebuild(IEnumerable<AssetFile> drawings, string folder) => Parallel.ForEach(drawings, file =>
    {
        try
        {
            VectorSheet sheet = SvgReader.Read(file);
            string path = PrebuiltPath(file, folder);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using var writer = new BinaryWriter(File.Create(path));
            sheet.Write(writer);
        }
        catch (Exception e)
        {
            EngineLog.Error($"{file}: {e.Message}");
        }
    });

    /// <summary>Null if there is no such picture.</summary>
    public Entry? Find(string name) => FindOwn(name) ?? baseSheet?.Find(name);

    public SpriteInfo InfoOf(string name) => SpriteInfo.Of(_info, name);

    /// <summary>The whole sheet is drawn moved, not cut from one big picture, so that each picture begins at a whole pixel.</summary>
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

    static string PrebuiltPath(AssetFile file, string folder) => Path.Combine(folder + ".drawn", file.Path);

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
            foreach ((string note, string text) in entry.Metadata)
            {
                file.Write(note);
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
        for (int left = file.ReadInt32(); left > 0; left--)
            entries.Add(file.ReadString(), new(ReadBox(file), ReadBox(file), ReadMetadata(file)));
        SKPicture drawing = ReadPicture(file);
        var toSheet = new SKMatrix([.. Enumerable.Range(0, 9).Select(_ => file.ReadSingle())]);
        SKPicture? edges = file.ReadBoolean() ? ReadPicture(file) : null;
        return new(entries, drawing, toSheet, edges, file.ReadSingle(), file.ReadBoolean() ? Read(file) : null);
    }

    static void Write(BinaryWriter file, SKRect box)
    {
        foreach (float side in (ReadOnlySpan<float>)[box.Left, box.Top, box.Right, box.Bottom])
            file.Write(side);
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
