namespace Engine;

/// <summary>All templates by path. Methods marked with <see cref="TemplateAttribute"/> are found at every start, and [AtStart] methods can add more.</summary>
public static class Templates
{
    static readonly Dictionary<string, Template> ByPath = [];

    /// <summary>Adds a template. Useful if one method builds many templates from different arguments.</summary>
    public static void Add(string path, Func<SceneObject> build) => ByPath.Add(path, new(path, build));

    internal static IReadOnlyDictionary<string, Template> All => ByPath;
    internal static Template? Get(string path) => ByPath.GetValueOrDefault(path);

    internal static void Reset()
    {
        ByPath.Clear();
        foreach (MarkedMember markedMethod in MarkedMember.All<TemplateAttribute>())
        {
            Func<SceneObject>? build = null;
            Add(markedMethod.FirstArgument, () => (build ??= markedMethod.CreateDelegate<Func<SceneObject>>())());
        }
    }
}
