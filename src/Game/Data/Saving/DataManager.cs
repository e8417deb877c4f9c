using System.Text;
using Mirevale.Core.Profiling;
using Mirevale.Data.Migrations;
using Newtonsoft.Json;

namespace Mirevale.Data.Saving;

/// <summary>Loads and saves the player's data. Created on a worker thread. Once <see cref="AfterDeserialize"/> has run, only the main thread may use it.</summary>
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

    public MigrationContext CloudSaveMigrationContext { get; }   // for all saves except the current one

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

    /// <summary>Serialises the data immediately and writes the file in the background. If the data is saved again before the file is written, only the newer version is written.</summary>
    /// <returns>Whether the file was written.</returns>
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
            if (container.FailedSaveCount > 0)
                _log.Warning($"Saving '{path}' works again.");
            (container.FailedSaveCount, container.SaveError) = (0, null);
            return true;
        }
        catch (Exception exception)
        {
            if (++container.FailedSaveCount == 1)
                _log.Error($"Can't save '{path}': {(exception is IOException or UnauthorizedAccessException ? exception.Message : exception)}");
            else   // ignore single failures: another program may just have been reading the file
                container.SaveError = exception.Message;
            return false;
        }
    }

    /// <summary>Returns the current data in the format of the save file.</summary>
    public byte[] ToFileBytes(DataContainerController container)
    {
        container.OnBeforeSerialize();
        return ToFileBytes(container.ModelBase);
    }

    public byte[] ToFileBytes(DataContainer model) => Encrypt(Serialize(model), _managerConfig.Encrypt);

    public T? GetController<T>() where T : DataContainerController => _containerControllers.Find(container => container.GetType() == typeof(T)) as T;

    public T? GetContainer<T>() where T : DataContainer => _containerControllers.Find(container => container.ModelBase.GetType() == typeof(T))?.ModelBase as T;

    public string GetPath(IEnumerable<string> path) => Path.Combine([_managerConfig.BasePath, .. path]);

    public string GetDataContainerPath(SaveDataContainerDescription description) => GetPath(description.Path);

    /// <summary>Converts an object to JSON. Reuses its buffer, which halves the garbage.</summary>
    public string Serialize(object obj)
    {
        JsonSerializer.Create(JsonUtils.Serializer.Settings).Serialize(new StringWriter(_stringBuilder.Clear()), obj);
        return _stringBuilder.ToString();
    }

    DataContainerController CreateController(SaveDataContainerDescription description) => (description.ModelTypeName, description.ControllerTypeName) switch
    {
        (nameof(DataContainer_Game), nameof(DataContainerController_Game)) => new DataContainerController_Game(description, new(), _saveDataContext),
        (nameof(DataContainer_Temp), nameof(DataContainerController_Temp)) => new DataContainerController_Temp(description, new(), _saveDataContext),
        var (model, controller) => throw new FormatException($"Container '{description.Id}': there is no controller '{controller}' for the model '{model}'."),
    };
}
