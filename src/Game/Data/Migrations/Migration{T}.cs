using System.Globalization;
using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Base class for migrations. The version is taken from the end of the class name, e.g. Migration_Player_v2.</summary>
public abstract class Migration<T> : IMigration where T : ISaveData
{
    protected readonly EngineLogger Log;

    protected Migration()
    {
        string name = GetType().Name;
        Log = new EngineLogger(name);
        if (!int.TryParse(name.Split('_')[^1].AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out int version))
            Log.Error($"Can't parse migration version number from type name '{name}'!");
        Version = version;
    }

    public Type SaveDataType => typeof(T);

    public int Version { get; }

    public void Migrate(JObject data, MigrationContext context)
    {
        OnMigrate(data, context);
        data[ISaveData.VersionKey] = Version;
    }

    protected virtual void OnMigrate(JObject data, MigrationContext context)
    {
    }
}
