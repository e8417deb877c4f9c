using System.Collections;
using System.Globalization;
using Mirevale.Data.Migrations;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Saving;

/// <content>How a stored file becomes a model, whatever has happened to the file.</content>
public partial class DataManager
{
    static readonly string[] OldFiles = ["data.txt", "data_v3.txt"];

    public void Load()
    {
        foreach (DataContainerController container in _containerControllers)
            Load(container, _migrationContext);
    }

    public void Load(DataContainerController container, MigrationContext migrationContext)
    {
        (JObject saved, string? file) = ReadStored(GetDataContainerPath(container.Description));
        _log.DebugOptimized(() => $"BEFORE MIGRATION:\n{saved}");
        bool isWhole = RunMigrations(saved, container.ModelBase.GetType(), migrationContext);
        _log.DebugOptimized(() => $"BEFORE DEFAULTS:\n{saved}");
        JObject final = LoadDefaults(container);
        final.Merge(saved, new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        _log.DebugOptimized(() => $"AFTER DEFAULTS:\n{final}");
        isWhole &= Populate(container.ModelBase, final);
        if (!isWhole && file != null)
            Files.Copy(file, AsidePath(file)).Forget();
    }

    /// <summary>The records of a container, in place. False if a step failed.</summary>
    public bool RunMigrations(JObject json, Type container, MigrationContext migrationContext) => _migrations.RunMigrations(json, container, migrationContext);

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

    /// <summary>The last file that was written or, if it is missing or damaged, the one before it. Damaged ones are set aside.</summary>
    (JObject Json, string? File) ReadStored(string path)
    {
        Files.Finish();
        if (!File.Exists(path))
            _log.Info($"File doesn't exist! '{path}'");
        foreach (string file in new[] { path, path + ".old" }.Where(File.Exists))
        {
            if (Read(file) is { } json)
                return (json, file);
            File.Move(file, AsidePath(file), overwrite: true);
        }
        return ([], null);
    }

    JObject? Read(string path)
    {
        string json = "";
        try
        {
            json = Decrypt(File.ReadAllText(path), _log).JsonString;
            return Parse(json);
        }
        catch (Exception exception)
        {
            _log.Error($"Exception parsing json (path '{path}') (jsonStr '{json}') \n{exception}");
            return null;
        }
    }

    /// <summary>A value that can't be read is left out, and the rest is read all the same. False if there was one.</summary>
    bool Populate(DataContainer model, JObject json)
    {
        bool isWhole = true;
        JsonSerializer serializer = JsonSerializer.Create(JsonUtils.Serializer.Settings);
        serializer.Error += (_, args) =>
        {
            isWhole = false;
            args.ErrorContext.Handled = true;
            _log.Error($"Exception deserializing json into {model.GetType().Name}!\n{args.ErrorContext.Path}: {args.ErrorContext.Error.Message}");
        };
        using JsonReader reader = json.CreateReader();
        serializer.Populate(reader, model);
        return !DropEmptyItems(model) && isWhole;
    }

    /// <summary>A record that yields no object is no item of its list. True if there was one.</summary>
    static bool DropEmptyItems(DataContainer model)
    {
        bool dropped = false;
        IEnumerable<object> records = model.GetType().GetFields().Select(record => record.GetValue(model)!);
        foreach (IList list in records.SelectMany(record => record.GetType().GetFields().Select(member => member.GetValue(record))).OfType<IList>())
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i] == null)
                {
                    list.RemoveAt(i);
                    dropped = true;
                }
        return dropped;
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

    /// <summary>Texts stay as they are, even if they look like dates. Load, unlike the serializer, notices where a text is cut off.</summary>
    static JObject Parse(string json) => JObject.Load(new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None });

    /// <summary>Says when the file was written, so the same one is never kept twice.</summary>
    static string AsidePath(string path) => string.Create(CultureInfo.InvariantCulture, $"{path}.{File.GetLastWriteTimeUtc(path):yyyy-MM-dd_HH-mm-ss.fff}");
}
