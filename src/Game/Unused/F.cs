using System.Globalization;

namespace Mirevale.Unused;

/// <summary>Converts dates and lists to text.</summary>
public static class F
{
    public static string DateToString(DateTime date) => date.ToString("o");

    /// <summary>Parses a date. Returns the current time if the text isn't valid.</summary>
    public static DateTime DateFromString(string text)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime date))
            return date;
        EngineLog.Error($"Failed to parse DateTime from string '{text}'!");
        return Clock.UtcNow;
    }

    /// <summary>Lists all items in brackets, each on its own line.</summary>
    public static string ToStringList<T>(IEnumerable<T>? list, Func<T, string>? toString = null) => list == null
        ? "null"
        : $"[{string.Concat(list.Select(item => $"\n{(item == null ? "null" : toString?.Invoke(item) ?? item.ToString())}"))}]";
}
