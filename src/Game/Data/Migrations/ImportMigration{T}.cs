using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Creates the first version of a part of the save. If there is a save from the game's first releases, imports it.</summary>
public abstract class ImportMigration<T> : Migration<T> where T : ISaveData
{
    protected sealed override void OnMigrate(JObject data, MigrationContext context)
    {
        if (MigrationHelper.NeedsMigrationFromOld_v14_0(context.OldData))
            Import(context.OldData, data, context);
    }

    protected abstract void Import(JObject old, JObject data, MigrationContext context);
}
