using Mirevale.Data.Migrations;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Saving;

/// <summary>Loads saves, even old or damaged ones.</summary>
public partial class DataManager
{
    static readonly string[] OldFileNames = ["data.txt", "data_v3.txt"];

    public void Load()
    {
        foreach (DataContainerController container in _containerControllers)
            Load(container, _migrationContext);
    }

    /// <summary>Loads a save. Throws if the file can't be opened, because the game would otherwise start over and overwrite it. Doesn't throw on a read-only disk, where nothing can be overwritten.</summary>
    public void Load(DataContainerController container, MigrationContext migrationContext)
    {
        var file = new SaveFile(GetDataContainerPath(container.Description));
        container.SaveError = Files.GetReadOnlyReason();
        StoredSave stored = ReadStoredSave(file, mustOpen: container.SaveError == null);
        _log.DebugOptimized(() => $"BEFORE MIGRATION:\n{stored.Json}");
        RunMigrations(stored.Json, container.ModelBase.GetType(), migrationContext);
        _log.DebugOptimized(() => $"BEFORE DEFAULTS:\n{stored.Json}");
        JObject merged = LoadDefaults(container);
        merged.Merge(stored.Json, new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        _log.DebugOptimized(() => $"AFTER DEFAULTS:\n{merged}");
        Populate(container.ModelBase, merged);

        DetectLoadProblems(container, stored, file);
        _files[file.Path] = file;
    }

    /// <summary>Updates all parts of a save to their current versions.</summary>
    public void RunMigrations(JObject json, Type container, MigrationContext migrationContext) => _migrations.RunMigrations(json, container, migrationContext);

    /// <summary>Returns the default values a new player starts with.</summary>
    public JObject LoadDefaults(DataContainerController container)
    {
        List<DataSourceFile> files = _managerConfig.DefaultValues[container.Description.Id];
        _log.DebugOptimized(() => $"Loading defaults from {files.Count} files {string.Join(", ", files.Select(file => file.Name))}");
        var defaults = new JObject();
        foreach (DataSourceFile file in files)
            try
            {
                defaults.Merge(Parse(file.Text), new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Union });
                _log.Debug($"Merged '{file.Name}' into Defaults");
            }
            catch (JsonException exception)
            {
                _log.Error($"Defaults json file '{file.Name}' failed to parse!\n{exception}");
            }
        _log.DebugOptimized(() => $"Final Defaults:\n{defaults}");
        return defaults;
    }

    /// <summary>Reads the save, or its backup if the save is missing or damaged. If both are damaged, returns the first that is at least partly readable.</summary>
    StoredSave ReadStoredSave(SaveFile file, bool mustOpen)
    {
        Files.Flush();
        if (!File.Exists(file.Path))
            _log.Info($"File doesn't exist! '{file.Path}'");
        StoredSave? damagedSave = null;
        Exception? openError = null;
        foreach (string path in file.ExistingFiles)
            try
            {
                StoredSave? stored = Read(path);
                if (stored is { IsIntact: not false })
                    return stored;
                damagedSave ??= stored;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                _log.Error($"Can't open '{path}'!\n{exception}");
                openError ??= exception;
            }
        if (damagedSave == null && openError != null && mustOpen)
            throw new IOException($"Can't open the save. {openError.Message}", openError);
        return damagedSave ?? new([], "", null, null);
    }

    /// <summary>Reads a save file. Returns null if it doesn't contain valid JSON.</summary>
    StoredSave? Read(string path)
    {
        DecryptSaveFileResult content = Decrypt(File.ReadAllText(path), _log);
        if (content.IsIntact == false)
            _log.Error($"'{path}' is damaged: its checksum is wrong");
        try
        {
            return new(Parse(content.JsonString), content.JsonString, path, content.IsIntact);
        }
        catch (JsonException exception)
        {
            _log.Error($"Exception parsing json (path '{path}') (jsonStr '{content.JsonString}') \n{exception}");
            return null;
        }
    }

    /// <summary>Checks whether the file was damaged or contains unknown data. If so, the file is kept under another name when the game next saves.</summary>
    void DetectLoadProblems(DataContainerController container, StoredSave stored, SaveFile file)
    {
        string rewritten = Serialize(container.ModelBase);
        bool keepsEverything = rewritten == stored.Text || ContainsAll(Parse(rewritten), stored.Json);
        if (stored.Path != file.Path || stored.IsIntact == false || !keepsEverything)
            file.SetAsideBeforeWriting(stored.Path);
        container.IsFromNewerVersion = stored.IsIntact == true && !keepsEverything;
        container.WasRestored = stored.Path != null && (stored.IsIntact == false || stored.Path != file.Path && File.Exists(file.Path));
        container.WasLost = stored.Path == null && file.ExistingFiles.Any() && container.SaveError == null;
    }

    /// <summary>Returns whether the first JSON contains everything in the second.</summary>
    static bool ContainsAll(JToken? whole, JToken part) => (whole, part) switch
    {
        (_, { Type: JTokenType.Null }) => true,
        (JObject all, JObject some) => some.Properties().All(member => ContainsAll(all.GetValue(member.Name, StringComparison.OrdinalIgnoreCase), member.Value)),
        (JArray all, JArray some) => all.Count == some.Count && all.Zip(some).All(static pair => ContainsAll(pair.First, pair.Second)),
        (JValue one, JValue other) => $"{one}" == $"{other}",
        _ => false,
    };

    /// <summary>Copies all values to the model. Skips those that can't be read.</summary>
    void Populate(DataContainer model, JObject json)
    {
        JsonSerializer serializer = JsonSerializer.Create(JsonUtils.Serializer.Settings);
        serializer.Error += (_, args) =>
        {
            args.ErrorContext.Handled = true;
            _log.Error($"Exception deserializing json into {model.GetType().Name}!\n{args.ErrorContext.Path}: {args.ErrorContext.Error.Message}");
        };
        using JsonReader reader = json.CreateReader();
        serializer.Populate(reader, model);
    }

    /// <summary>Reads the save from the game's earliest releases so it can be imported. Never changes the file itself.</summary>
    JObject LoadOldJsonData()
    {
        var data = new JObject();
        foreach (string path in OldFileNames.Select(name => GetPath([name])).Where(File.Exists))
            try
            {
                data.Merge(Parse(File.ReadAllText(path)), new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Union, MergeNullValueHandling = MergeNullValueHandling.Merge });
            }
            catch (Exception exception)
            {
                _log.Error($"Exception loading old data!\n{exception}");
            }
        _log.DebugOptimized(() => $"OldData:\n{data}");
        return data;
    }

    /// <summary>Parses JSON without converting date-like strings. Rejects null characters, which a failing disk can leave behind and the parser would ignore.</summary>
    static JObject Parse(string json) => json.Contains('\0')
        ? throw new JsonReaderException("The text contains null characters.")
        : JObject.Load(new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None });
}
