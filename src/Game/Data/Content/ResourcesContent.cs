namespace Mirevale.Data.Content;

/// <summary>Everything of one kind in packaged folders and those below them, by path. Of templates it holds the components of their samples, to be read.</summary>
public class ResourcesContent<T>(params string[] folders) : List<T> where T : class
{
    public void Load()
    {
        Clear();
        foreach (string folder in folders)
            AddRange(typeof(T).IsAssignableTo(typeof(Component)) ? Samples(folder) : Assets.All<T>(folder));
    }

    static IEnumerable<T> Samples(string folder) => Assets.All<Template>(folder).Select(static template => template.Sample.Get<T>()).OfType<T>();
}
