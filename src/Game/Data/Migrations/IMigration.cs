using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Brings one kind of record from the version before to its own.</summary>
public interface IMigration
{
    Type SaveDataType { get; }

    int Version { get; }

    void Migrate(JObject data, MigrationContext context);
}
