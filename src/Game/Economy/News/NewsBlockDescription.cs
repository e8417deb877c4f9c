using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A part of a page, from its top down.</summary>
public abstract class NewsBlockDescription(JObject node)
{
    public abstract string Type { get; }

    public float PaddingTop { get; } = node.GetFloat("PaddingTop");
    public float PaddingBottom { get; } = node.GetFloat("PaddingBottom");

    /// <summary>Of the template that shows it.</summary>
    public string Template => node.GetString("Prefab") is { Length: > 0 } name ? name : Type;

    /// <summary>Null for a kind that this game doesn't know.</summary>
    public static NewsBlockDescription? Read(JObject node) => node.GetString("Type") switch
    {
        "Title" => new NewsBlockDescription_Title(node),
        "Gallery" => new NewsBlockDescription_Gallery(node),
        "Background" => new NewsBlockDescription_Background(node),
        _ => null,
    };
}
