namespace Mirevale.Data.Content;

/// <summary>Loads all assets of one type from several folders and their subfolders. If the type is a component, loads it from templates.</summary>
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
