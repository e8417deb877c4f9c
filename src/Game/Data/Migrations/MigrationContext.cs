using Mirevale.Data.Content;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>What a migration may use.</summary>
/// <param name="OldData">The one file in which the game's first releases saved everything; empty without one.</param>
public record MigrationContext(IFileProvider FileProvider, ContentManager Content, JObject OldData);
