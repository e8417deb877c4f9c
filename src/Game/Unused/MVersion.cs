using System.Globalization;

namespace Mirevale.Unused;

/// <summary>A version number. Compares each part as a number, so 1.10.0 is later than 1.9.9.</summary>
public sealed record MVersion(int Major, int Minor, int Fix) : IComparable<MVersion>
{
    public MVersion(string text) : this(0, 0, 0)
    {
        string[] parts = text.Split('.');
        if (parts.Length != 3)
            throw new FormatException($"Can't parse version from string: '{text}' format x.x.x is not met!");
        int[] numbers = [.. parts.Select(ParseNumber)];
        (Major, Minor, Fix) = (numbers[0], numbers[1], numbers[2]);

        int ParseNumber(string part) => int.TryParse(part, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new FormatException($"Can't parse version from string: '{text}'!");
    }

    public int CompareTo(MVersion? other) => (Major, Minor, Fix).CompareTo((other!.Major, other.Minor, other.Fix));

    public override string ToString() => $"{Major}.{Minor}.{Fix}";

    public static bool operator >(MVersion a, MVersion b) => a.CompareTo(b) > 0;
    public static bool operator <(MVersion a, MVersion b) => a.CompareTo(b) < 0;
    public static bool operator >=(MVersion a, MVersion b) => a.CompareTo(b) >= 0;
    public static bool operator <=(MVersion a, MVersion b) => a.CompareTo(b) <= 0;
}
