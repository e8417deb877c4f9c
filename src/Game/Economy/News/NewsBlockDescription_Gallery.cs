using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A row of elements on a news page, e.g. images with captions.</summary>
public class NewsBlockDescription_Gallery(JObject node) : NewsBlockDescription(node)
{
    public override string Type => "Gallery";

    public float PaddingHorizontal { get; } = node.GetFloat("PaddingHorizontal");
    public IReadOnlyList<NewsElementDescription> Elements { get; } = node.GetList("Elements").ReadEach(static element => new NewsElementDescription(element));
}
