using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Content_v1 : ImportMigration<ContentData>
{
    static readonly string[] OldMapsPath = ["Maps"];
    static readonly string[] Maps = ["Data", "Maps"];

    /// <summary>Copies the player's maps. Only folders named after an ID contain maps.</summary>
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        if (!context.FileProvider.DirectoryExists(OldMapsPath))
            return;
        context.FileProvider.DirectoryCopy(OldMapsPath, Maps);
        IEnumerable<string?> folderNames = context.FileProvider.EnumerateDirectories(OldMapsPath, relativeToBasePath: true).Select(Path.GetFileName);
        data[nameof(ContentData.MapPaths)] = new JArray(folderNames.Where(name => Guid.TryParse(name, out _)).Order(StringComparer.Ordinal));
    }
}
