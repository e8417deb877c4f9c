using Mirevale.Data.Content;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Everything a migration has access to.</summary>
/// <param name="OldData">The save from the game's earliest releases, or an empty object if there is none.</param>
public record MigrationContext(IFileProvider FileProvider, ContentManager Content, JObject OldData);
