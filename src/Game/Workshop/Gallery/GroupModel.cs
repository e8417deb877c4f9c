namespace Mirevale.Workshop.Gallery;

/// <summary>Maps under a title, or without one.</summary>
/// <param name="PlaceholderText">Said while there are none.</param>
public record GroupModel(string GroupName, string PlaceholderText, IReadOnlyList<IMap> Maps)
{
    public GroupShape Shape { get; init; } = GroupShape.Usual;
}
