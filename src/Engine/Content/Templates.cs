namespace Engine;

/// <summary>All templates by path. Marked methods are found at every start; [AtStart] methods add families of templates.</summary>
public static class Templates
{
    static readonly Dictionary<string, Template> ByPath = [];

    /// <summary>For families of templates that share a builder but have different values for each path.</summary>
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
