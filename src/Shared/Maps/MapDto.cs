namespace Tolvar.Shared;

/// <summary>A published map as the backend lists it.</summary>
public class MapDto : IMap, IPublishedMap
{
    public int Id { get; set; }
    public Guid FileId { get; set; }

    /// <summary>These two are strangers' words, and lists have room for one line.</summary>
    public string? Name { get; set => field = NetworkUtils.ToOneLine(value, GameCommon.MaxMapNameLength); }
    public string? Description { get; set => field = NetworkUtils.ToOneLine(value, GameCommon.MaxDescriptionLength); }

    public List<string> Tags { get; set; } = [];
    public string? GameVersion { get; set; }
    public string? Lang { get; set; }
    public DateTime CreatedAt { get; set; }
    public long FileSize { get; set; }
    public ImageData? PreviewImage { get; set; }
    public List<ImageData>? Screenshots { get; set; }
    public string? YouTubeUrl { get; set; }
    public float AvgRating { get; set; }
    public int Downloads { get; set; }
    public int Ratings { get; set; }
    public int Comments { get; set; }

    /// <summary>Weighted by the backend, as is the difficulty.</summary>
    public float WeightedRating { get; set; }
    public float WeightedDifficulty { get; set; }

    /// <summary>0 if the asking player hasn't rated it.</summary>
    public int RatingByCurrentPlayer { get; set; }
    public bool IsOwnedByCurrentPlayer { get; set; }
    public PlayerModel? Creator { get; set; }

    /// <summary>Only if the map has a price.</summary>
    public StoreItemDto? StoreItem { get; set; }
}
