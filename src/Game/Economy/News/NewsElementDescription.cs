using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A picture or a text of a page.</summary>
public class NewsElementDescription(JObject node)
{
    /// <summary>Of the template that shows it.</summary>
    public string? Type { get; } = node.GetString("Type");
    public string? Url { get; } = node.GetString("Url");
    public string Title { get; } = node.GetString("Title") ?? "";
    public string Text { get; } = node.GetString("Text") ?? "";
    public string Caption { get; } = node.GetString("Caption") ?? "";

    /// <summary>Where it leads who presses it: like the links that friends send. Null for what can't be pressed.</summary>
    public string? Link { get; } = node.GetString("Link");

    /// <summary>Its share of the row, against that of its neighbours.</summary>
    public float FlexibleWidth { get; } = node.GetFloat("FlexWidth", 1);
}
