namespace Mirevale.Workshop.Browser;

public class MapSortByInfo : DataAsset
{
    public MapSortStrategy Sort;
    public Sprite Icon;

    public string Id => $"SortBy.{Sort}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> Ids => Assets.All<MapSortByInfo>("Content/SortBy").Select(static info => info.Id);
}
