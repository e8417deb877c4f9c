using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Brings one kind of record from the version before to its own. It takes out what the record no longer has: anything left over counts as damage.</summary>
public interface IMigration
{
    Type SaveDataType { get; }

    int Version { get; }

    void Migrate(JObject data, MigrationContext context);
}
