using System.Reflection;
using Mirevale.Core.Profiling;
using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Updates old saves. Each part has its own version and is updated one version at a time.</summary>
public class MigrationRunner
{
    readonly Dictionary<Type, int> _latestVersions = [];
    readonly Dictionary<Type, List<IMigration>> _migrations = [];
    readonly ILog _log;

    /// <summary>Registers all migrations and save parts found in <paramref name="types"/>.</summary>
    public MigrationRunner(IEnumerable<Type> types, ILog log)
    {
        _log = log;
        List<Type> concreteTypes = [.. types.Where(type => !type.IsAbstract)];
        foreach (Type type in concreteTypes.Where(type => type.IsAssignableTo(typeof(ISaveData))))
            RegisterSaveData(type);
        LoadProfiler.Mark("DM register save", false);
        foreach (Type type in concreteTypes.Where(type => type.IsAssignableTo(typeof(IMigration))))
            RegisterMigration(type);
        LoadProfiler.Mark("DM register migrations", false);
    }

    /// <summary>Updates all parts of a save. If a migration fails, continues with the next one.</summary>
    public void RunMigrations(JObject json, Type container, MigrationContext context)
    {
        foreach (FieldInfo member in container.GetFields())
            if (_latestVersions.TryGetValue(member.FieldType, out int version))
                Migrate(GetRecord(json, member.Name), member.FieldType, version, context);
            else
                _log.Error($"Can't find SaveDataDescription for type '{member.FieldType.FullName}'");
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
            _latestVersions[type] = ((ISaveData)Activator.CreateInstance(type)!).Version;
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

    /// <summary>Returns a part of the save, which is replaced with an empty one if it is missing or invalid.</summary>
    JObject GetRecord(JObject json, string name)
    {
        if (json[name] is JObject record)
            return record;
        if (json[name] is { Type: not JTokenType.Null } other)
            _log.Error($"'{name}' must be an object, not '{other}'. Replacing it with an empty one");
        else
            _log.Debug($"Json token for '{name}' is missing, inserting an empty one!");
        json[name] = record = [];
        return record;
    }

    void Migrate(JObject record, Type type, int version, MigrationContext context)
    {
        for (int currentVersion = GetVersion(record); currentVersion < version; currentVersion++)
            if (FindMigration(type, currentVersion + 1) is { } migration)
                Migrate(record, migration, context);
    }

    void Migrate(JObject record, IMigration migration, MigrationContext context)
    {
        string step = $"'{migration.SaveDataType.Name}' v{migration.Version - 1} -> v{migration.Version}";
        _log.Debug($"Migrating {step}");
        try
        {
            migration.Migrate(record, context);
        }
        catch (Exception exception)
        {
            _log.Error($"Migration exception! ({step}) Exception:{exception}");
        }
    }

    static int GetVersion(JObject record) => int.TryParse($"{record[ISaveData.VersionKey]}", out int version) ? Math.Max(0, version) : 0;
}
