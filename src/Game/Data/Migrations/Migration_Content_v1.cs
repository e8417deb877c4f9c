using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Content_v1 : ImportMigration<ContentData>
{
    static readonly string[] OldMaps = ["Maps"];
    static readonly string[] Maps = ["Data", "Maps"];

    /// <summary>Copies the player's maps. Only folders named after an ID contain maps.</summary>
    protected override void Import(JObject old, JObject data, MigrationContext context)
    {
        if (!context.FileProvider.DirectoryExists(OldMaps))
            return;
        context.FileProvider.DirectoryCopy(OldMaps, Maps);
        IEnumerable<string?> names = context.FileProvider.EnumerateDirectories(OldMaps, relativeToBasePath: true).Select(Path.GetFileName);
        data[nameof(ContentData.MapPaths)] = new JArray(names.Where(name => Guid.TryParse(name, out _)).Order(StringComparer.Ordinal));
    }
}
