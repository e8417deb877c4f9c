namespace Mirevale.Workshop.Gallery;

/// <summary>A group of maps, with an optional title.</summary>
/// <param name="PlaceholderText">Shown if the group is empty.</param>
public record GroupModel(string GroupName, string PlaceholderText, IReadOnlyList<IMap> Maps)
{
    public GroupShape Shape { get; init; } = GroupShape.Default;
}
