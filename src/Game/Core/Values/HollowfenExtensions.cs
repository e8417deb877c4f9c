namespace Mirevale.Core.Values;

public static class HollowfenExtensions
{
    public static void DestroyAllChildren(this SceneObject transform)
    {
        foreach (SceneObject child in transform.Children)
            child.Destroy();
    }

    public static string ItemsStr<T>(this IEnumerable<T> list) => string.Concat(list.Select(item => $"{item} "));
}
