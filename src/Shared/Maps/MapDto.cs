namespace Tolvar.Shared;

/// <summary>A published map as listed by the server.</summary>
public class MapDto : IMap, IPublishedMap
{
    public int Id { get; set; }
    public Guid FileId { get; set; }

    /// <summary>The map's name. Names and descriptions come from strangers, so both are shortened to fit on a single line.</summary>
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

    /// <summary>The rating, weighted by the server so that a few votes don't skew it.</summary>
    public float WeightedRating { get; set; }
    public float WeightedDifficulty { get; set; }   // never set by the server

    /// <summary>The player's own rating, or 0 if they haven't rated the map.</summary>
    public int RatingByCurrentPlayer { get; set; }
    public bool IsOwnedByCurrentPlayer { get; set; }
    public PlayerModel? Creator { get; set; }

    /// <summary>The map's store item, or null if the map is free.</summary>
    public StoreItemDto? StoreItem { get; set; }
}
