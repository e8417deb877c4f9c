namespace Mirevale.Maps.Storage;

/// <summary>A map and the files in its folder, which are only loaded when they are needed.</summary>
public sealed class MapController : IDisposable
{
    public MapController(MapModel model, string folderPath)
    {
        (Model, FolderPath) = (model, folderPath);
        Meta = AddStorage(new DataStorage_Meta(model.Meta, folderPath) { IsRequired = true });
        Config = AddStorage(new DataStorage_Json<ConfigModel>(model.Config, folderPath, "Config"));
        Content = AddStorage(new DataStorage_NBT(model.Content, folderPath, "Content") { IsRequired = true });
        Editor = AddStorage(new DataStorage_NBT(model.Editor, folderPath, "Editor"));
        Icon = AddStorage(new DataStorage_Image(model.Icon, folderPath, "Icon"));
        Screenshots = [.. model.ScreenshotsData.Select((data, i) => AddStorage(new DataStorage_Image(data, folderPath, $"Screenshot_{i}")))];
    }

    public MapModel Model { get; }
    public string FolderPath { get; }
    public DataStorage_Json<MetaModel> Meta { get; }
    public DataStorage_Json<ConfigModel> Config { get; }
    public DataStorage_NBT Content { get; }
    public DataStorage_NBT Editor { get; }
    public DataStorage_Image Icon { get; }
    public List<DataStorage_Image> Screenshots { get; }
    public List<DataStorageBase> DataStorages { get; } = [];   // in the order they are loaded and packed

    /// <summary>The map's rules, icon and screenshots.</summary>
    public IEnumerable<DataStorageBase> Extras => [Config, Icon, .. Screenshots];

    public IEnumerable<DataStorageBase> UnsavedExtras => Extras.Where(static storage => storage.IsDirty.Value);

    /// <summary>Whether the map itself has unsaved changes. Its name and other metadata don't count.</summary>
    public bool HasUnsavedWork => Content.IsDirty.Value || UnsavedExtras.Any();

    /// <summary>Whether there's anything to save. The editor's camera position doesn't count.</summary>
    public MReactiveProperty<bool> IsDirty { get; } = new(false);

    public bool HasCustomName => !string.IsNullOrWhiteSpace(Model.Name) && Model.Name != MFormat.Localize("Map.DefaultName");

    /// <summary>Whether the player has taken or chosen the icon. These icons are square, unlike the thumbnails the editor takes on every save.</summary>
    public bool HasCustomIcon => Icon.Texture is { } picture && picture.Width == picture.Height;

    /// <summary>The path of the map's package.</summary>
    public string GetMapPackedFilePath => $"{Files.Temp}/{Model.FileId}.zip";

    public Task LoadAll() => Load(DataStorages);

    /// <summary>Returns the contents of the map's files, as they would be saved, by file name.</summary>
    public OrderedDictionary<string, byte[]> ToFiles() => new(DataStorages.Select(static storage => KeyValuePair.Create(storage.FileNameWithExtension, storage.SerializeToBytes())));

    /// <summary>Loads the parts of the map that are among these files.</summary>
    public void LoadFromFiles(IReadOnlyDictionary<string, byte[]> files)
    {
        foreach (DataStorageBase storage in DataStorages)
            if (files.TryGetValue(storage.FileNameWithExtension, out byte[]? bytes))
                storage.LoadFromBytes(bytes);
    }

    /// <summary>Loads a second copy of the map as it was last saved. Leaves this one and its unsaved changes alone.</summary>
    public async Task<MapController> LoadSavedCopy()
    {
        var savedCopy = new MapController(new(Model.FileId) { PublishedData = Model.PublishedData }, FolderPath);
        await savedCopy.LoadAll();
        return savedCopy;
    }

    /// <summary>Reverts to the last saved state. Anything that has no file is reset.</summary>
    public async Task DiscardChanges()
    {
        MapController savedCopy = await LoadSavedCopy();
        DataStorages.ForEach(static storage => storage.SetDirty(false));
        LoadFromFiles(savedCopy.ToFiles());
        Content.HasUnreadData = savedCopy.Content.HasUnreadData;
    }

    public Task LoadScreenshotsFromFiles() => Load(Screenshots);

    public void MarkAllDirty() => DataStorages.ForEach(static storage => storage.SetDirty(true));

    /// <summary>Saves all changes made so far. Returns false if there were none.</summary>
    public async Task<bool> SaveDirty()
    {
        // write "Meta.json" last: a folder without it doesn't count as a map, so a new map is saved either completely or not at all
        Task[] saveTasks = [.. DataStorages.Where(static storage => storage.IsDirty.Value).Reverse().Select(static storage => storage.SaveToFile())];
        await Task.WhenAll(saveTasks);
        return saveTasks.Length > 0;
    }

    /// <summary>Saves metadata the player has just changed. If the map is an unmodified import, it now counts as edited.</summary>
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

    /// <summary>Releases the decoded images.</summary>
    public void Dispose()
    {
        foreach (DataStorage_Image picture in Screenshots.Append(Icon))
            picture.Dispose();
    }

    T AddStorage<T>(T storage) where T : DataStorageBase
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
