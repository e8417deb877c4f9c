namespace Mirevale.Maps.Storage;

/// <summary>A player-made map in memory.</summary>
public class MapModel : IMap
{
    public readonly MetaModel Meta;
    public readonly ConfigModel Config = new();
    public readonly TagCompound Content = new();   // the map's objects
    public readonly TagCompound Editor = new();   // how the player last left the editor

    /// <summary>The map's icon as a JPEG, or empty if there is none.</summary>
    public readonly BinaryData Icon = new();

    /// <summary>One JPEG for each screenshot a map can have. Unused ones are empty.</summary>
    public readonly List<BinaryData> ScreenshotsData;

    /// <summary>The workshop's data about the map, if it was opened from there. Not saved.</summary>
    public IPublishedMap? PublishedData;

    /// <summary>Creates an empty map.</summary>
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

    /// <summary>Always null. The map's controller has the screenshots.</summary>
    public List<ImageData>? Screenshots => null;

    /// <summary>Whether the player got the map from someone else and hasn't edited it.</summary>
    public bool IsUnmodifiedImport => Meta.IsImported && (!Meta.CanEdit || Meta.LastEditDate <= Meta.ImportDate);

    public bool HasPublishedData => PublishedData != null;

    IMap? Published => PublishedData as IMap;

    /// <summary>Marks the map as imported now. If the last edit is in the future because its creator's clock is ahead, uses that date, so the map still counts as unmodified.</summary>
    public void MarkImported() =>
        (Meta.IsImported, Meta.ImportDate) = (true, Clock.UtcNow > Meta.LastEditDate ? Clock.UtcNow : Meta.LastEditDate);

    /// <summary>Marks the map as edited now. If the import date is in the future because the creator's clock was ahead, moves it before the edit, so the map counts as edited.</summary>
    public void MarkEdited()
    {
        Meta.LastEditDate = Clock.UtcNow;
        if (Meta.ImportDate >= Meta.LastEditDate)
            Meta.ImportDate = Meta.LastEditDate.AddTicks(-1);
    }
}
