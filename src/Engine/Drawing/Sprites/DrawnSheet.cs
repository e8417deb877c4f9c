using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>Pictures on one sheet, kept as the strokes they are drawn with, so that they come out sharp in every size.</summary>
/// <param name="figures">By their names. A file that is one picture has it under an empty name.</param>
/// <param name="toSheet">From the units of the drawing to those in which the figures' areas are measured.</param>
/// <param name="edges">The same figures in one colour and wider all round by 'edgeWidth', if they have a second picture to lie behind them.</param>
/// <param name="model">Has the pictures that this one doesn't draw anew.</param>
sealed class DrawnSheet(Dictionary<string, DrawnSheet.Figure> figures, SKPicture drawing, SKMatrix toSheet, SKPicture? edges, float edgeWidth, DrawnSheet? model)
{
    /// <summary>A picture's rectangle on the sheet, its own view box, in which sizes and the pivot are measured, and what its data- attributes say.</summary>
    public readonly record struct Figure(SKRect Area, SKRect View, Dictionary<string, string> Notes);

    public const string Edge = ".edge";

    JObject? _told;

    /// <summary>As the build left it, which spares the program all that reads drawings; where it didn't, read anew.</summary>
    public static DrawnSheet Of(AssetFile file)
    {
        string ready = ReadyPath(file, file.Root);
        DrawnSheet sheet = File.Exists(ready) ? Read(ready) : SvgReader.Read(file);
        sheet._told = SpriteInfo.Beside(file);
        return sheet;
    }

    /// <summary>Beside a content folder, for programs that start later. One that can't be read is left out, and so has its error line there.</summary>
    public static void WriteAll(IEnumerable<AssetFile> drawings, string folder) => Parallel.ForEach(drawings, file =>
    {
        try
        {
            DrawnSheet sheet = SvgReader.Read(file);
            string ready = ReadyPath(file, folder);
            Directory.CreateDirectory(Path.GetDirectoryName(ready)!);
            using var writer = new BinaryWriter(File.Create(ready));
            sheet.Write(writer);
        }
        catch (Exception e)
        {
            EngineLog.Error($"{file}: {e.Message}");
        }
    });

    /// <summary>Null if there is no such picture.</summary>
    public Figure? Find(string name) => FindOwn(name) ?? model?.Find(name);

    public SpriteInfo InfoOf(string name) => SpriteInfo.Of(_told, name);

    /// <summary>The whole sheet is drawn moved, not cut from one big picture, so that each picture begins at a whole pixel.</summary>
    public void Draw(SKCanvas canvas, string name, int width, int height)
    {
        if (FindOwn(name) is not { Area: var area })
        {
            model!.Draw(canvas, name, width, height);
            return;
        }
        canvas.Scale(width / area.Width, height / area.Height);
        canvas.Translate(-area.Left, -area.Top);
        canvas.ClipRect(area);
        canvas.Concat(toSheet);
        canvas.DrawPicture(figures.ContainsKey(name) ? drawing : edges);
    }

    static string ReadyPath(AssetFile file, string folder) => Path.Combine(folder + ".drawn", file.Path);

    Figure? FindOwn(string name)
    {
        if (figures.TryGetValue(name, out Figure figure))
            return figure;
        if (edges is null || !name.EndsWith(Edge) || !figures.TryGetValue(name[..^Edge.Length], out figure))
            return null;
        SKRect area = figure.Area, view = figure.View;
        area.Inflate(edgeWidth * area.Width / view.Width, edgeWidth * area.Height / view.Height);
        view.Inflate(edgeWidth, edgeWidth);
        return figure with { Area = area, View = view };
    }

    void Write(BinaryWriter file)
    {
        file.Write(figures.Count);
        foreach ((string name, Figure figure) in figures)
        {
            file.Write(name);
            Write(file, figure.Area);
            Write(file, figure.View);
            file.Write(figure.Notes.Count);
            foreach ((string note, string text) in figure.Notes)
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
        file.Write(model is not null);
        model?.Write(file);
    }

    static DrawnSheet Read(string path)
    {
        using var file = new BinaryReader(File.OpenRead(path));
        return Read(file);
    }

    static DrawnSheet Read(BinaryReader file)
    {
        var figures = new Dictionary<string, Figure>();
        for (int left = file.ReadInt32(); left > 0; left--)
            figures.Add(file.ReadString(), new(ReadBox(file), ReadBox(file), ReadNotes(file)));
        SKPicture drawing = ReadPicture(file);
        var toSheet = new SKMatrix([.. Enumerable.Range(0, 9).Select(_ => file.ReadSingle())]);
        SKPicture? edges = file.ReadBoolean() ? ReadPicture(file) : null;
        return new(figures, drawing, toSheet, edges, file.ReadSingle(), file.ReadBoolean() ? Read(file) : null);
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

    static Dictionary<string, string> ReadNotes(BinaryReader file) =>
        Enumerable.Range(0, file.ReadInt32()).Select(_ => (file.ReadString(), file.ReadString())).ToDictionary();

    static SKPicture ReadPicture(BinaryReader file)
    {
        using SKData data = SKData.CreateCopy(file.ReadBytes(file.ReadInt32()));
        return SKPicture.Deserialize(data);
    }
}
