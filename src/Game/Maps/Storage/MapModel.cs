namespace Mirevale.Maps.Storage;

/// <summary>A player-made map in memory.</summary>
public class MapModel : IMap
{
    public readonly MetaModel Meta;
    public readonly ConfigModel Config = new();

    /// <summary>What stands in the map.</summary>
    public readonly TagCompound Content = new();

    /// <summary>How the editor was left.</summary>
    public readonly TagCompound Editor = new();

    /// <summary>A JPEG, as are the screenshots. Without bytes there is none.</summary>
    public readonly BinaryData Icon = new();

    /// <summary>One for each place that a screenshot can take.</summary>
    public readonly List<BinaryData> ScreenshotsData;

    /// <summary>Of a map that was opened from the workshop. It isn't stored.</summary>
    public IPublishedMap? PublishedData;

    /// <summary>A new map.</summary>
    public MapModel(Guid id)
    {
        Meta = new() { FileId = id, Name = "Undefined", GameVersion = Game.Version };
        Meta.CreationDate = Meta.LastEditDate = Clock.UtcNow;
        ScreenshotsData = [.. Enumerable.Range(0, GameCommon.MaxScreenshotsPerMap).Select(static _ => new BinaryData())];
    }

    public Guid FileId => Meta.FileId;
    public string? Name => Meta.Name;
    public string? Description => Meta.Description;
    public List<string> Tags => Meta.Tags;
    public string? GameVersion => Meta.GameVersion;
    public long FileSize => Published?.FileSize ?? Meta.FileSize;
    public ImageData? PreviewImage => HasPublishedData ? Published?.PreviewImage : ImageData.FromBytes(Icon.Data);

    /// <summary>Null: ask the map's controller.</summary>
    public List<ImageData>? Screenshots => null;

    /// <summary>He has it from somebody, and has built nothing on it.</summary>
    public bool IsUnmodifiedImport => Meta.IsImported && (!Meta.CanEdit || Meta.LastEditDate <= Meta.ImportDate);

    public bool HasPublishedData => PublishedData != null;

    IMap? Published => PublishedData as IMap;

    /// <summary>He has got it now from somebody, whose clock may be ahead.</summary>
    public void MarkImported() =>
        (Meta.IsImported, Meta.ImportDate) = (true, Clock.UtcNow > Meta.LastEditDate ? Clock.UtcNow : Meta.LastEditDate);

    /// <summary>He has built on it now, or said something about it. That counts too if the clock was ahead when the map came.</summary>
    public void MarkEdited()
    {
        Meta.LastEditDate = Clock.UtcNow;
        if (Meta.ImportDate >= Meta.LastEditDate)
            Meta.ImportDate = Meta.LastEditDate.AddTicks(-1);
    }
}
