namespace Mirevale.Maps.Storage;

/// <summary>A map and its folder. Nothing is loaded until somebody asks for it.</summary>
public sealed class MapController : IDisposable
{
    public MapController(MapModel model, string folderPath)
    {
        (Model, FolderPath) = (model, folderPath);
        Meta = Add(new DataStorage_Meta(model.Meta, folderPath) { IsRequired = true });
        Config = Add(new DataStorage_Json<ConfigModel>(model.Config, folderPath, "Config"));
        Content = Add(new DataStorage_NBT(model.Content, folderPath, "Content") { IsRequired = true });
        Editor = Add(new DataStorage_NBT(model.Editor, folderPath, "Editor"));
        Icon = Add(new DataStorage_Image(model.Icon, folderPath, "Icon"));
        Screenshots = [.. model.ScreenshotsData.Select((data, i) => Add(new DataStorage_Image(data, folderPath, $"Screenshot_{i}")))];
    }

    public MapModel Model { get; }
    public string FolderPath { get; }
    public DataStorage_Json<MetaModel> Meta { get; }
    public DataStorage_Json<ConfigModel> Config { get; }
    public DataStorage_NBT Content { get; }
    public DataStorage_NBT Editor { get; }
    public DataStorage_Image Icon { get; }
    public List<DataStorage_Image> Screenshots { get; }

    /// <summary>All of them, in the order in which they are loaded and packed.</summary>
    public List<DataStorageBase> DataStorages { get; } = [];

    /// <summary>The map's rules and pictures.</summary>
    public IEnumerable<DataStorageBase> Extras => [Config, Icon, .. Screenshots];

    public IEnumerable<DataStorageBase> UnsavedExtras => Extras.Where(static storage => storage.IsDirty.Value);

    /// <summary>Whether the editor holds more than is saved. What is only said about the map doesn't count.</summary>
    public bool HasUnsavedWork => Content.IsDirty.Value || UnsavedExtras.Any();

    /// <summary>Whether the player has something to save. Where he was looking in the editor doesn't count.</summary>
    public MReactiveProperty<bool> IsDirty { get; } = new(false);

    /// <summary>Its own, rather than that of all new maps.</summary>
    public bool HasName => !string.IsNullOrWhiteSpace(Model.Name) && Model.Name != MFormat.Localize("Map.DefaultName");

    /// <summary>Taken or chosen by somebody: those are square. Another one the editor takes anew whenever the map is saved.</summary>
    public bool HasCustomIcon => Icon.Texture is { } picture && picture.Width == picture.Height;

    /// <summary>Where the map's package is written.</summary>
    public string GetMapPackedFilePath => $"{Files.Temp}/{Model.FileId}.zip";

    public Task LoadAll() => Load(DataStorages);

    /// <summary>As they would lie in the map's folder.</summary>
    public OrderedDictionary<string, byte[]> ToFiles() => new(DataStorages.Select(static storage => KeyValuePair.Create(storage.FileNameWithExtension, storage.SerializeToBytes())));

    /// <summary>Only "Meta.json" has to be there.</summary>
    public void LoadFromFiles(IReadOnlyDictionary<string, byte[]> files)
    {
        foreach (DataStorageBase storage in DataStorages)
            if (files.TryGetValue(storage.FileNameWithExtension, out byte[]? bytes))
                storage.LoadFromBytes(bytes);
    }

    /// <summary>The map as it was last saved, beside the one in memory with its unsaved changes.</summary>
    public async Task<MapController> LoadSavedCopy()
    {
        var saved = new MapController(new(Model.FileId) { PublishedData = Model.PublishedData }, FolderPath);
        await saved.LoadAll();
        return saved;
    }

    /// <summary>Back to what is saved. What has no file is as in a new map.</summary>
    public async Task DiscardChanges()
    {
        MapController saved = await LoadSavedCopy();
        DataStorages.ForEach(static storage => storage.SetDirty(false));
        LoadFromFiles(saved.ToFiles());
        Content.FileHoldsMore = saved.Content.FileHoldsMore;
    }

    public Task LoadScreenshotsFromFiles() => Load(Screenshots);

    public void MarkAllDirty() => DataStorages.ForEach(static storage => storage.SetDirty(true));

    /// <summary>All as it is at the call. False if there was nothing to save.</summary>
    public async Task<bool> SaveDirty()
    {
        // "Meta.json" comes last: a folder without it is no map, so a new one is there as a whole or not at all.
        Task[] writes = [.. DataStorages.Where(static storage => storage.IsDirty.Value).Reverse().Select(static storage => storage.SaveToFile())];
        await Task.WhenAll(writes);
        return writes.Length > 0;
    }

    /// <summary>What the player has just said about the map. On one that he has from somebody that is work of his, too.</summary>
    public async Task SaveMeta()
    {
        if (Model.IsUnmodifiedImport)
            Model.MarkEdited();
        await Meta.SaveToFile();
        MapManager.inst.NotifyMapsChanged();
    }

    public void SetIcon(Texture texture) => Icon.Set(texture);

    public void SetScreenshot(int index, Texture texture) => Screenshots[index].Set(texture);

    public void ClearScreenshot(int index) => Screenshots[index].Set(null);

    /// <summary>Lets go of the decoded pictures.</summary>
    public void Dispose()
    {
        foreach (DataStorage_Image picture in Screenshots.Append(Icon))
            picture.Dispose();
    }

    T Add<T>(T storage) where T : DataStorageBase
    {
        DataStorages.Add(storage);
        storage.IsDirty.OnChanged += (_, _) => IsDirty.Value = DataStorages.Exists(storage => storage.IsDirty.Value && storage != Editor);
        return storage;
    }

    static async Task Load(IEnumerable<DataStorageBase> storages)
    {
        foreach (DataStorageBase storage in storages)
            await storage.LoadFromFile();
    }
}
