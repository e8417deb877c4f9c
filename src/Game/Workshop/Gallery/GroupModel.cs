using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Gallery;

/// <summary>Maps under a title.</summary>
/// <param name="PlaceholderText">Said while there are none.</param>
public record GroupModel(string GroupName, string PlaceholderText, IReadOnlyList<MapController> Maps);
