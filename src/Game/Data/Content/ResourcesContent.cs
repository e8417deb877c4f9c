namespace Mirevale.Data.Content;

/// <summary>A list of all assets of one type in the given folders and their subfolders. If <typeparamref name="T"/> is a component, lists the components found on templates.</summary>
public class ResourcesContent<T>(params string[] folders) : List<T> where T : class
{
    public void Load()
    {
        Clear();
        foreach (string folder in folders)
            AddRange(typeof(T).IsAssignableTo(typeof(Component)) ? GetSamples(folder) : Assets.All<T>(folder));
    }

    static IEnumerable<T> GetSamples(string folder) => Assets.All<Template>(folder).Select(static template => template.Sample.Get<T>()).OfType<T>();
}
