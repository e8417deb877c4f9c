namespace Tolvar.Shared;

public static class Extensions
{
    /// <summary>Returns a new list. The old one doesn't change.</summary>
    public static List<T> Append<T>(this List<T> list, IEnumerable<T> items) => [.. list, .. items];
}
