using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Updates one part of a save from the previous version. Must remove all obsolete values, because unknown values make a save look as if it came from a newer version of the game.</summary>
public interface IMigration
{
    Type SaveDataType { get; }

    int Version { get; }

    void Migrate(JObject data, MigrationContext context);
}
