using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A single element of a news page, such as an image, a video or a button.</summary>
public class NewsElementDescription(JObject node)
{
    /// <summary>The name of the template that displays this element.</summary>
    public string? Type { get; } = node.GetString("Type");
    public string? Url { get; } = node.GetString("Url");
    public string Title { get; } = node.GetString("Title") ?? "";
    public string Text { get; } = node.GetString("Text") ?? "";
    public string Caption { get; } = node.GetString("Caption") ?? "";

    /// <summary>The deep link to open when the player clicks this element, or null if it isn't clickable.</summary>
    public string? Link { get; } = node.GetString("Link");

    /// <summary>The width relative to the other elements in the same row.</summary>
    public float FlexibleWidth { get; } = node.GetFloat("FlexWidth", 1);
}
