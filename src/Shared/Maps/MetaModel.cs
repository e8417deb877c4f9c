namespace Tolvar.Shared;

/// <summary>A map's metadata, stored in the map's folder.</summary>
public class MetaModel : IMap
{
    public int OnlineId { get; set; }   // 0 until the map is published

    /// <summary>Identifies the map's folder.</summary>
    public Guid FileId { get; set; } = Guid.NewGuid();
    public int CreatorId { get; set; }
    public string? CreatorUsername { get; set; }
    public string? Name { get; set; } = "";

    /// <summary>The version of the game that saved the map.</summary>
    public string? GameVersion { get; set; } = "";
    public string? Lang { get; set; } = "en";
    public string? Description { get; set; } = "";
    public List<string> Tags { get; set; } = [];
    public List<ImageData>? Screenshots { get; set; }
    public string? YouTubeUrl { get; set; }
    public int PublishingPrice { get; set; }
    public DateTime CreationDate { get; set; }
    public DateTime LastEditDate { get; set; }

    /// <summary>The value of <see cref="LastEditDate"/> when the map was published, or null if it hasn't been.</summary>
    public DateTime? PublishedEditDate { get; set; }
    public bool IsImported { get; set; }

    /// <summary>When the map was imported to this device, or null if it was made here.</summary>
    public DateTime? ImportDate { get; set; }
    public bool CanEdit { get; set; } = true;
    public bool IsPublished { get; set; }
    public int ObjectCount { get; set; }
    public long FileSize { get; set; }
    public ImageData? PreviewImage { get; set; }

    /// <summary>Shortens all texts to fit the lists and pages that show them, whatever the file contains.</summary>
    public void ShortenTexts()
    {
        Name = NetworkUtils.ToOneLine(Name, GameCommon.MaxMapNameLength);
        Description = NetworkUtils.ToOneLine(Description, GameCommon.MaxDescriptionLength);
        CreatorUsername = NetworkUtils.ToOneLine(CreatorUsername, NetworkUtils.MAX_USERNAME_LENGTH);
        Tags = [.. Tags.Take(GameCommon.MaxTagsPerMap).Select(static tag => NetworkUtils.ToOneLine(tag, GameCommon.MaxMapNameLength))];
    }
}
