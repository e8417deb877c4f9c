using System.Reflection;
using Mirevale.Data.Records;
using Mirevale.DevTools;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Knows the version of every kind of record, and leads older ones there step by step.</summary>
public class MigrationRunner
{
    readonly Dictionary<Type, int> _versions = [];
    readonly Dictionary<Type, List<IMigration>> _migrations = [];
    readonly ILog _log;

    /// <summary>Other classes among the types don't matter.</summary>
    public MigrationRunner(IEnumerable<Type> types, ILog log)
    {
        _log = log;
        List<Type> concrete = [.. types.Where(type => !type.IsAbstract)];
        foreach (Type type in concrete.Where(type => type.IsAssignableTo(typeof(ISaveData))))
            RegisterSaveData(type);
        LoadProfiler.Mark("DM register save", false);
        foreach (Type type in concrete.Where(type => type.IsAssignableTo(typeof(IMigration))))
            RegisterMigration(type);
        LoadProfiler.Mark("DM register migrations", false);
    }

    /// <summary>Each record of a container, in place. False if a step failed.</summary>
    public bool RunMigrations(JObject json, Type container, MigrationContext context)
    {
        bool succeeded = true;
        foreach (FieldInfo member in container.GetFields())
            if (!_versions.TryGetValue(member.FieldType, out int version))
                _log.Error($"Can't find SaveDataDescription for type '{member.FieldType.FullName}'");
            else
                succeeded &= HasRecord(json, member.Name) & Migrate((JObject)json[member.Name]!, member.FieldType, version, context);
        return succeeded;
    }

    public IMigration? FindMigration(Type type, int version)
    {
        if (!_migrations.TryGetValue(type, out List<IMigration>? migrations))
        {
            _log.Error($"No migrations for type '{type.Name}'!");
            return null;
        }
        if (migrations.Find(migration => migration.Version == version) is { } found)
            return found;
        _log.Error($"Migration from v{version - 1} -> v{version} is not found!");
        return null;
    }

    void RegisterSaveData(Type type)
    {
        _log.Debug($"Registering save data type '{type.Name}'");
        try
        {
            _versions[type] = ((ISaveData)Activator.CreateInstance(type)!).Version;
        }
        catch (Exception exception)
        {
            _log.Error($"Can't create ISaveData instance with type '{type.Name}' Exception:\n{exception}");
        }
    }

    void RegisterMigration(Type type)
    {
        try
        {
            var migration = (IMigration)Activator.CreateInstance(type)!;
            _log.Debug($"RegisterMigration v{migration.Version - 1} -> v{migration.Version} {migration.SaveDataType.Name}");
            if (!_migrations.TryAdd(migration.SaveDataType, [migration]))
                _migrations[migration.SaveDataType].Add(migration);
        }
        catch (Exception exception)
        {
            _log.Error($"Can't create migration instance with type '{type.Name}' Exception:\n{exception}");
        }
    }

    /// <summary>An empty one from here on, if there was none. False if something else stood there.</summary>
    bool HasRecord(JObject json, string name)
    {
        JToken? record = json[name];
        if (record is JObject)
            return true;
        json[name] = new JObject();
        if (record is { Type: not JTokenType.Null })
        {
            _log.Error($"'{name}' is no record, but '{record}'");
            return false;
        }
        _log.Debug($"Json token for '{name}' is missing, inserting an empty one!");
        return true;
    }

    bool Migrate(JObject record, Type type, int version, MigrationContext context)
    {
        bool succeeded = true;
        for (int next = VersionOf(record) + 1; next <= version; next++)
            succeeded &= FindMigration(type, next) is not { } migration || Migrate(record, migration, context);
        return succeeded;
    }

    bool Migrate(JObject record, IMigration migration, MigrationContext context)
    {
        string step = $"'{migration.SaveDataType.Name}' v{migration.Version - 1} -> v{migration.Version}";
        _log.Debug($"Migrating {step}");
        try
        {
            migration.Migrate(record, context);
            return true;
        }
        catch (Exception exception)
        {
            _log.Error($"Migration exception! ({step}) Exception:{exception}");
            return false;
        }
    }

    static int VersionOf(JObject record) => int.TryParse($"{record[ISaveData.VersionKey]}", out int version) ? version : 0;
}
