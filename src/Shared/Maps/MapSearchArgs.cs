namespace Tolvar.Shared;

/// <summary>The filters and sort order for a search of published maps.</summary>
public class MapSearchArgs : IEquatable<MapSearchArgs>
{
    public string? SearchString;
    public DateTime? CreateDate_Min;
    public DateTime? CreateDate_Max;
    public int? CreatorId;
    public List<string> Tags = [];
    public string? Lang;
    public bool IsOwned;
    public MapSortStrategy Sort = MapSortStrategy.WeightedRating;
    public SortDirection SortDirection = SortDirection.Descending;
    public SearchPeriod SearchPeriod = SearchPeriod.Month;

    public bool Equals(MapSearchArgs? other) => other != null && Tags.SequenceEqual(other.Tags) && GetOtherFields().Equals(other.GetOtherFields());

    public override bool Equals(object? obj) => Equals(obj as MapSearchArgs);

    public override int GetHashCode()
    {
        var hash = new HashCode();
        foreach (string tag in Tags)
            hash.Add(tag);
        hash.Add(GetOtherFields());
        return hash.ToHashCode();
    }

    (string?, DateTime?, DateTime?, int?, string?, bool, (MapSortStrategy, SortDirection, SearchPeriod)) GetOtherFields() =>
        (SearchString, CreateDate_Min, CreateDate_Max, CreatorId, Lang, IsOwned, (Sort, SortDirection, SearchPeriod));
}
