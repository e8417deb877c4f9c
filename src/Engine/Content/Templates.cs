namespace Engine;

/// <summary>All templates by path. Those marked with an attribute are found at every start; families are added from an [AtStart] method.</summary>
public static class Templates
{
    static readonly Dictionary<string, Template> ByPath = [];

    /// <summary>For a family: one builder with other values under each path.</summary>
    public static void Add(string path, Func<SceneObject> build) => ByPath.Add(path, new(path, build));

    internal static IReadOnlyDictionary<string, Template> All => ByPath;
    internal static Template? Get(string path) => ByPath.GetValueOrDefault(path);

    internal static void Reset()
    {
        ByPath.Clear();
        foreach (MarkedMember mark in MarkedMember.All<TemplateAttribute>())
        {
            Func<SceneObject>? build = null;
            Add(mark.Text, () => (build ??= mark.Call<Func<SceneObject>>())());
        }
    }
}
