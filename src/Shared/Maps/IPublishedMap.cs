namespace Tolvar.Shared;

/// <summary>The data the server adds to a published map.</summary>
public interface IPublishedMap
{
    int Id { get; }

    float AvgRating { get; }

    int Downloads { get; }

    int Ratings { get; }

    int Comments { get; }

    int RatingByCurrentPlayer { get; }

    bool IsOwnedByCurrentPlayer { get; }

    PlayerModel? Creator { get; }

    StoreItemDto? StoreItem { get; }

    string? YouTubeUrl { get; }
}
