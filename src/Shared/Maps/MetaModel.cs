namespace Tolvar.Shared;

/// <summary>What a map's folder says about the map.</summary>
public class MetaModel : IMap
{
    /// <summary>0 until the map is published.</summary>
    public int OnlineId { get; set; }

    /// <summary>The identity of the map's folder.</summary>
    public Guid FileId { get; set; } = Guid.NewGuid();
    public int CreatorId { get; set; }
    public string? CreatorUsername { get; set; }
    public string? Name { get; set; } = "";

    /// <summary>Of the game that saved the map.</summary>
    public string? GameVersion { get; set; } = "";
    public string? Lang { get; set; } = "en";
    public string? Description { get; set; } = "";
    public List<string> Tags { get; set; } = [];
    public List<ImageData>? Screenshots { get; set; }
    public string? YouTubeUrl { get; set; }
    public int PublishingPrice { get; set; }
    public DateTime CreationDate { get; set; }
    public DateTime LastEditDate { get; set; }

    /// <summary>How far its maker had built when he published it. Null if he hasn't.</summary>
    public DateTime? PublishedEditDate { get; set; }
    public bool IsImported { get; set; }

    /// <summary>When it came to this device. Null for a map that was made here.</summary>
    public DateTime? ImportDate { get; set; }
    public bool CanEdit { get; set; } = true;
    public bool IsPublished { get; set; }
    public int ObjectCount { get; set; }
    public long FileSize { get; set; }
    public ImageData? PreviewImage { get; set; }

    /// <summary>Whatever somebody has written into the file, lists and pages have room for this much.</summary>
    public void ShortenTexts()
    {
        Name = NetworkUtils.ToOneLine(Name, GameCommon.MaxMapNameLength);
        Description = NetworkUtils.ToOneLine(Description, GameCommon.MaxDescriptionLength);
        CreatorUsername = NetworkUtils.ToOneLine(CreatorUsername, NetworkUtils.MAX_USERNAME_LENGTH);
        Tags = [.. Tags.Take(GameCommon.MaxTagsPerMap).Select(static tag => NetworkUtils.ToOneLine(tag, GameCommon.MaxMapNameLength))];
    }
}
