using System.Globalization;

namespace Mirevale.Unused;

/// <summary>Dates and lists as text.</summary>
public static class F
{
    public static string DateToString(DateTime date) => date.ToString("o");

    /// <summary>Now, if the text is no date.</summary>
    public static DateTime DateFromString(string text)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime date))
            return date;
        EngineLog.Error($"Failed to parse DateTime from string '{text}'!");
        return Clock.UtcNow;
    }

    /// <summary>A line for each item, between brackets.</summary>
    public static string ToStringList<T>(IEnumerable<T>? list, Func<T, string>? toString = null) => list == null
        ? "null"
        : $"[{string.Concat(list.Select(item => $"\n{(item == null ? "null" : toString?.Invoke(item) ?? item.ToString())}"))}]";
}
