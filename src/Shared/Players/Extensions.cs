namespace Tolvar.Shared;

public static class Extensions
{
    /// <summary>Returns a new list with the items added, leaving the original unchanged.</summary>
    public static List<T> Append<T>(this List<T> list, IEnumerable<T> items) => [.. list, .. items];
}
