using System.Text;
using Mirevale.Core.Profiling;
using Mirevale.Data.Migrations;
using Newtonsoft.Json;

namespace Mirevale.Data.Saving;

/// <summary>
/// Keeps the player's state: a few containers, each a model with its controller and a file of its own.
/// It is built and loaded beside the main thread; from AfterDeserialize on it belongs to that thread alone.
/// </summary>
public partial class DataManager
{
    readonly DataManagerConfig _managerConfig;
    readonly SaveDataContainerDescription[] _dataContainerDescriptions;
    readonly List<DataContainerController> _containerControllers = [];
    readonly Dictionary<string, SaveFile> _files = [];
    readonly SaveDataControllerContext _saveDataContext;
    readonly MigrationContext _migrationContext;
    readonly MigrationRunner _migrations;
    readonly StringBuilder _stringBuilder = new();
    readonly EngineLogger _log = new("DataManager");

    public DataManager(DataManagerConfig config)
    {
        _managerConfig = config;
        _saveDataContext = new SaveDataControllerContext(config.Content);
        LoadProfiler.Mark("DM Containers start", false);
        _dataContainerDescriptions = JsonConvert.DeserializeObject<SaveDataContainerDescription[]>(config.DataContainerDescriptions)!;
        LoadProfiler.Mark("DM Containers end", false);
        LoadProfiler.Mark("DM Load old start", false);
        _migrationContext = new MigrationContext(new DataManagerFileProvider(config.BasePath, _log), config.Content, LoadOldJsonData());
        LoadProfiler.Mark("DM Load old end", false);
        CloudSaveMigrationContext = new MigrationContext(new DummyFileProvider(), config.Content, []);
        _migrations = new MigrationRunner(AssemblyUtils.AllGameTypes, _log);
    }

    /// <summary>For a save that comes from elsewhere.</summary>
    public MigrationContext CloudSaveMigrationContext { get; }

    public string DataDirectoryPath => GetPath(["Data"]);

    public void Init()
    {
        foreach (SaveDataContainerDescription description in _dataContainerDescriptions)
            _containerControllers.Add(CreateController(description));
    }

    public void AfterDeserialize()
    {
        foreach (DataContainerController container in _containerControllers)
        {
            container.OnAfterDeserialize();
            _log.DebugOptimized(() => $"ON AFTER DESERIALIZE:\n{Serialize(container.ModelBase)}");
        }
    }

    public void Tick()
    {
        foreach (DataContainerController container in _containerControllers)
            container.Tick();
    }

    public void Save()
    {
        _log.Info("Saving...");
        foreach (DataContainerController container in _containerControllers)
            Save(container, null).Forget();
    }

    /// <summary>
    /// Only the text is made here. The file is written in the background, and a newer text takes the place of one that still waits.
    /// What fails is tried again with the next save. The log tells of the first failure, and when it works again.
    /// </summary>
    /// <returns>Whether it is written.</returns>
    public async Task<bool> Save(DataContainerController container, string? tempSavePrefix)
    {
        string path = GetDataContainerPath(container.Description);
        if (tempSavePrefix != null)
            path = path.Replace(".json", $"{tempSavePrefix}.json");
        try
        {
            container.OnBeforeSerialize();
            string json = Serialize(container.ModelBase);
            _log.DebugOptimized(() => $"Save JSON: {json}");
            SaveFile file = _files.GetValueOrDefault(path) ?? new(path);
            await file.Write(() => Encrypt(json, _managerConfig.Encrypt));
            if (container.FailedSaves > 0)
                _log.Warning($"'{path}' is saved again.");
            (container.FailedSaves, container.WhyNotSaved) = (0, null);
            return true;
        }
        catch (Exception exception)
        {
            if (++container.FailedSaves == 1)
                _log.Error($"Can't save '{path}': {(exception is IOException or UnauthorizedAccessException ? exception.Message : exception)}");
            else   // a single one may fail because another program is just looking at the file
                container.WhyNotSaved = exception.Message;
            return false;
        }
    }

    /// <summary>As it would lie on the disk.</summary>
    public byte[] ToFile(DataContainerController container)
    {
        container.OnBeforeSerialize();
        return ToFile(container.ModelBase);
    }

    public byte[] ToFile(DataContainer model) => Encrypt(Serialize(model), _managerConfig.Encrypt);

    public T? GetController<T>() where T : DataContainerController => _containerControllers.Find(container => container.GetType() == typeof(T)) as T;

    public T? GetContainer<T>() where T : DataContainer => _containerControllers.Find(container => container.ModelBase.GetType() == typeof(T))?.ModelBase as T;

    public string GetPath(IEnumerable<string> path) => Path.Combine([_managerConfig.BasePath, .. path]);

    public string GetDataContainerPath(SaveDataContainerDescription description) => GetPath(description.Path);

    /// <summary>In one buffer for all saves, which halves what each leaves to collect.</summary>
    public string Serialize(object obj)
    {
        JsonSerializer.Create(JsonUtils.Serializer.Settings).Serialize(new StringWriter(_stringBuilder.Clear()), obj);
        return _stringBuilder.ToString();
    }

    DataContainerController CreateController(SaveDataContainerDescription description) => (description.ModelTypeName, description.ControllerTypeName) switch
    {
        (nameof(DataContainer_Game), nameof(DataContainerController_Game)) => new DataContainerController_Game(description, new(), _saveDataContext),
        (nameof(DataContainer_Temp), nameof(DataContainerController_Temp)) => new DataContainerController_Temp(description, new(), _saveDataContext),
        var (model, controller) => throw new FormatException($"Container '{description.Id}': there is no {controller} of a {model}."),
    };
}
