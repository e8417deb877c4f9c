using Mirevale.Data.Migrations;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Saving;

/// <summary>How a stored file becomes a model, whatever has happened to the file.</summary>
public partial class DataManager
{
    static readonly string[] OldFiles = ["data.txt", "data_v3.txt"];

    public void Load()
    {
        foreach (DataContainerController container in _containerControllers)
            Load(container, _migrationContext);
    }

    /// <summary>Fails if there is a save that can't be opened: a new player must not take its place. Where nothing can be written he can't.</summary>
    public void Load(DataContainerController container, MigrationContext migrationContext)
    {
        var file = new SaveFile(GetDataContainerPath(container.Description));
        container.WhyNotSaved = Files.ReadOnlyReason();
        StoredSave stored = ReadStored(file, mustOpen: container.WhyNotSaved == null);
        _log.DebugOptimized(() => $"BEFORE MIGRATION:\n{stored.Json}");
        RunMigrations(stored.Json, container.ModelBase.GetType(), migrationContext);
        _log.DebugOptimized(() => $"BEFORE DEFAULTS:\n{stored.Json}");
        JObject final = LoadDefaults(container);
        final.Merge(stored.Json, new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        _log.DebugOptimized(() => $"AFTER DEFAULTS:\n{final}");
        Populate(container.ModelBase, final);

        Compare(container, stored, file);
        _files[file.Path] = file;
    }

    /// <summary>The records of a container, in place.</summary>
    public void RunMigrations(JObject json, Type container, MigrationContext migrationContext) => _migrations.RunMigrations(json, container, migrationContext);

    /// <summary>What a new player has.</summary>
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

    /// <summary>The last file that was written or, if it is missing or damaged, the one before it. If both are damaged, the first that can be read.</summary>
    StoredSave ReadStored(SaveFile file, bool mustOpen)
    {
        Files.Flush();
        if (!File.Exists(file.Path))
            _log.Info($"File doesn't exist! '{file.Path}'");
        StoredSave? damaged = null;
        Exception? notOpened = null;
        foreach (string path in file.Existing)
            try
            {
                StoredSave? stored = Read(path);
                if (stored is { IsIntact: not false })
                    return stored;
                damaged ??= stored;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                _log.Error($"Can't open '{path}'!\n{exception}");
                notOpened ??= exception;
            }
        if (damaged == null && notOpened != null && mustOpen)
            throw new IOException($"The saved game can't be opened. {notOpened.Message}", notOpened);
        return damaged ?? new([], "", null, null);
    }

    /// <summary>Null if what it holds is no JSON.</summary>
    StoredSave? Read(string path)
    {
        DecryptSaveFileResult content = Decrypt(File.ReadAllText(path), _log);
        if (content.IsIntact == false)
            _log.Error($"'{path}' isn't as it was written");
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

    /// <summary>Before the first save takes its place, what is damaged or holds more than the model is set aside.</summary>
    void Compare(DataContainerController container, StoredSave stored, SaveFile file)
    {
        string written = Serialize(container.ModelBase);
        bool keepsAll = written == stored.Text || Holds(Parse(written), stored.Json);
        if (stored.Path != file.Path || stored.IsIntact == false || !keepsAll)
            file.SetAsideBeforeWriting(stored.Path);
        container.IsNewer = stored.IsIntact == true && !keepsAll;
        container.WasRestored = stored.Path != null && (stored.IsIntact == false || stored.Path != file.Path && File.Exists(file.Path));
        container.WasLost = stored.Path == null && file.Existing.Any() && container.WhyNotSaved == null;
    }

    /// <summary>Whether nothing of the part would be lost with it. The whole may have more.</summary>
    static bool Holds(JToken? whole, JToken part) => (whole, part) switch
    {
        (_, { Type: JTokenType.Null }) => true,
        (JObject all, JObject some) => some.Properties().All(member => Holds(all.GetValue(member.Name, StringComparison.OrdinalIgnoreCase), member.Value)),
        (JArray all, JArray some) => all.Count == some.Count && all.Zip(some).All(static pair => Holds(pair.First, pair.Second)),
        (JValue one, JValue other) => $"{one}" == $"{other}",
        _ => false,
    };

    /// <summary>A value that can't be read is left out, and the rest is read all the same.</summary>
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

    /// <summary>The one save of the game's first releases, for the migrations. It is never changed.</summary>
    JObject LoadOldJsonData()
    {
        var data = new JObject();
        foreach (string path in OldFiles.Select(name => GetPath([name])).Where(File.Exists))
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

    /// <summary>Texts stay as they are, even if they look like dates. The reader would pass over the zeros that a failing disk leaves, as if they were blanks.</summary>
    static JObject Parse(string json) => json.Contains('\0')
        ? throw new JsonReaderException("A part of the text is wiped out.")
        : JObject.Load(new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None });
}
