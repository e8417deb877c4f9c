using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Saving;

/// <summary>A save as read from disk.</summary>
/// <param name="Path">Null if no file could be read.</param>
/// <param name="IsIntact">Whether the checksum is correct. Null if there is none.</param>
record StoredSave(JObject Json, string Text, string? Path, bool? IsIntact);
