using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Creates the first version of a part of the save, and imports data from the game's earliest releases if there is any.</summary>
public abstract class ImportMigration<T> : Migration<T> where T : ISaveData
{
    protected sealed override void OnMigrate(JObject data, MigrationContext context)
    {
        if (MigrationHelper.NeedsMigrationFromOld_v14_0(context.OldData))
            Import(context.OldData, data, context);
    }

    protected abstract void Import(JObject oldData, JObject data, MigrationContext context);
}
