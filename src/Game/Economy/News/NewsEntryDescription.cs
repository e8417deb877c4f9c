using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.News;

/// <summary>A news page. Fields missing from the server's response get default values.</summary>
public class NewsEntryDescription(JObject node)
{
    const int MaxIdLength = 100;   // the save keeps the IDs of all pages the player has read

    public string Id { get; } = NetworkUtils.ToOneLine(node.GetString("Id"), MaxIdLength) ?? "unknown";
    public string Title { get; } = node.GetString("Title") ?? "unknown";
    public string Subtitle { get; } = node.GetString("Subtitle") ?? "";
    public string Language { get; } = node.GetString("Language") ?? "en";
    public DateTime Date { get; } = node.GetDateTimeUtc("Date");
    public Color BackgroundColor { get; } = node.GetColor("BackgroundColor");
    public IReadOnlyList<NewsBlockDescription> Blocks { get; } = node.GetList("Blocks").ReadEach(NewsBlockDescription.Read);
}
