using Mirevale.Data.Content;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Everything a migration can use.</summary>
/// <param name="OldData">The save from the game's first releases. Empty if there is none.</param>
public record MigrationContext(IFileProvider FileProvider, ContentManager Content, JObject OldData);
