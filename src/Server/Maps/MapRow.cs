using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

sealed class MapRow
{
    public int Id { get; set; }
    public string File { get; set; } = "";
    public int Creator { get; set; }
    public long Created { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Tags { get; set; } = "[]";
    public string? Language { get; set; }
    public string? Version { get; set; }
    public string? Video { get; set; }
    public long Size { get; set; }
    public int Pictures { get; set; }
    public bool Icon { get; set; }
    public long Price { get; set; }
    public bool Hidden { get; set; }
    public int Downloads { get; set; }
    public long Purchases { get; set; }
    public int Ratings { get; set; }
    public int Stars { get; set; }
    public float Rank { get; set; }
    public int Comments { get; set; }

    /// <summary>The viewer's rating, or 0 if there is none.</summary>
    public int Rating { get; set; }
    public bool IsOwned { get; set; }

    public MapDto ToModel(PlayerModel? creator, Viewer viewer)
    {
        var file = Guid.Parse(File);
        BuiltInMapText? text = BuiltInMap.FindText(file, viewer.Language);
        return new()
        {
            Id = Id,
            FileId = file,
            Name = text?.Name ?? Name,
            Description = text?.Description ?? Description,
            Tags = ApiJson.Deserialize<List<string>>(Tags)!,
            GameVersion = Version,
            Lang = Language,
            CreatedAt = Timestamps.ToDateTime(Created),
            FileSize = Size,
            PreviewImage = Icon ? GetPicture(MapFiles.Icon, viewer) : null,
            Screenshots = [.. Enumerable.Range(0, Pictures).Select(i => GetPicture(MapFiles.GetScreenshotName(i), viewer))],
            YouTubeUrl = Video,
            AvgRating = (float)Stars / Math.Max(Ratings, 1),
            Downloads = Downloads,
            Ratings = Ratings,
            Comments = Comments,
            WeightedRating = Rank,
            RatingByCurrentPlayer = Rating,
            IsOwnedByCurrentPlayer = IsOwned,
            Creator = creator,
            StoreItem = Price > 0 ? new() { StoreItemId = file, Price = Price, Purchases = Purchases } : null,
        };
    }

    /// <summary>Returns a picture's URL. Games use the URL as a cache key, so it includes the map's file ID and size in case the map changes or its ID is reused.</summary>
    ImageData GetPicture(string name, Viewer viewer) => ImageData.FromURL($"{viewer.BaseUrl}/maps/{Id}/{name}?{File}-{Size}");
}
