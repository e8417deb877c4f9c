using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A row of pictures and texts on a news page.</summary>
public class NewsBlockDescription_Gallery(JObject node) : NewsBlockDescription(node)
{
    public override string Type => "Gallery";

    public float PaddingHorizontal { get; } = node.GetFloat("PaddingHorizontal");
    public IReadOnlyList<NewsElementDescription> Elements { get; } = node.GetList("Elements").ReadEach(static element => new NewsElementDescription(element));
}
