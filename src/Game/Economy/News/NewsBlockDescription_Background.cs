using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>An image or video behind the other blocks of a news page.</summary>
public class NewsBlockDescription_Background(JObject node) : NewsBlockDescription(node)
{
    public override string Type => "Background";

    public float OffsetY { get; } = node.GetFloat("OffsetY");
    public float Height { get; } = node.GetFloat("Height");
    public NewsElementDescription Element { get; } = new(node.GetNode("Element"));
}
