namespace Tolvar.Shared;

/// <summary>A published map as listed by the server.</summary>
public class MapDto : IMap, IPublishedMap
{
    public int Id { get; set; }
    public Guid FileId { get; set; }

    /// <summary>Name and description come from strangers, and lists have room for a single line.</summary>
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

    /// <summary>Weighted by the server, so a few votes don't decide. The same goes for the difficulty.</summary>
    public float WeightedRating { get; set; }
    public float WeightedDifficulty { get; set; }

    /// <summary>0 if the player hasn't rated the map.</summary>
    public int RatingByCurrentPlayer { get; set; }
    public bool IsOwnedByCurrentPlayer { get; set; }
    public PlayerModel? Creator { get; set; }

    /// <summary>Null if the map is free.</summary>
    public StoreItemDto? StoreItem { get; set; }
}
