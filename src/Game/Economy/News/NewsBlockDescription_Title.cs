using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

public class NewsBlockDescription_Title(JObject node) : NewsBlockDescription(node)
{
    public override string Type => "Title";

    public string Text { get; } = node.GetString("Text") ?? "";

    public string? Alignment { get; } = node.GetString("Alignment");   // "Left" or "Right"; anything else is centred
    public int Size { get; } = node.GetInt("Size");
    public Color Color { get; } = node.GetColor("Color", Color.White);
}
