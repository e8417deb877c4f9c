using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>Pictures and texts side by side.</summary>
public class NewsBlockDescription_Gallery(JObject node) : NewsBlockDescription(node)
{
    public override string Type => "Gallery";

    public float PaddingHorizontal { get; } = node.GetFloat("PaddingHorizontal");
    public IReadOnlyList<NewsElementDescription> Elements { get; } = node.GetList("Elements").ReadEach(static element => new NewsElementDescription(element));
}
