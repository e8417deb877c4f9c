using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>The first version of a record: it takes over what the game's first releases had saved, if they were played here.</summary>
public abstract class ImportMigration<T> : Migration<T> where T : ISaveData
{
    protected sealed override void OnMigrate(JObject data, MigrationContext context)
    {
        if (MigrationHelper.NeedsMigrationFromOld_v14_0(context.OldData))
            Import(context.OldData, data, context);
    }

    protected abstract void Import(JObject old, JObject data, MigrationContext context);
}
