using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A section of a news page. Blocks are stacked from top to bottom.</summary>
public abstract class NewsBlockDescription(JObject node)
{
    public abstract string Type { get; }

    public float PaddingTop { get; } = node.GetFloat("PaddingTop");
    public float PaddingBottom { get; } = node.GetFloat("PaddingBottom");

    /// <summary>The name of the template that displays this block.</summary>
    public string Template => node.GetString("Prefab") is { Length: > 0 } name ? name : Type;

    /// <summary>Creates a block from JSON, or returns null if this version of the game doesn't know its type.</summary>
    public static NewsBlockDescription? Read(JObject node) => node.GetString("Type") switch
    {
        "Title" => new NewsBlockDescription_Title(node),
        "Gallery" => new NewsBlockDescription_Gallery(node),
        "Background" => new NewsBlockDescription_Background(node),
        _ => null,
    };
}
