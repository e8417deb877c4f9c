namespace Tolvar.Shared;

public static class Extensions
{
    /// <summary>A new list; the old one stays as it is.</summary>
    public static List<T> Append<T>(this List<T> list, IEnumerable<T> items) => [.. list, .. items];
}
