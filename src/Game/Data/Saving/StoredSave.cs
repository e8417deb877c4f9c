using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Saving;

/// <summary>What was found on the disk for a container.</summary>
/// <param name="Path">The file that it stood in; null if there was none to read.</param>
/// <param name="IsIntact">Null if the file has no checksum.</param>
record StoredSave(JObject Json, string Text, string? Path, bool? IsIntact);
