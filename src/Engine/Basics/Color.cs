using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour with opacity. All values range from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Clear = new(1, 1, 1, 0);

    /// <summary>Parses #RRGGBB, #RRGGBBAA, #RGB or #RGBA.</summary>
    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out Color color) ? color : throw new FormatException($"'{text}' isn't a colour. Colours look like #RRGGBB or #RRGGBBAA.");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text.Length is 4 or 5)   // short form: each digit is doubled
            text = string.Concat(text.ToArray().Select(static digit => new string(digit, 2))).AsSpan(1);
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint n))
            return false;
        if (text.Length == 7)
            n = n << 8 | 255;
        color = new((n >> 24) / 255f, (n >> 16 & 255) / 255f, (n >> 8 & 255) / 255f, (n & 255) / 255f);
        return true;
    }

    /// <summary>Creates a colour from hue, saturation and value, each from 0 to 1.</summary>
    public static Color FromHsv(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int shift) => value - value * saturation * Math.Clamp(2 - Math.Abs((shift + hue * 6) % 6 - 2), 0, 1);
    }

    public static Color Lerp(Color from, Color to, float fraction) => new(
        from.R + (to.R - from.R) * fraction, from.G + (to.G - from.G) * fraction, from.B + (to.B - from.B) * fraction, from.A + (to.A - from.A) * fraction);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color Faded(float fraction) => this with { A = A * fraction };

    /// <summary>The colour's hue, saturation and value, each from 0 to 1.</summary>
    public Vector3 Hsv
    {
        get
        {
            float max = Math.Max(R, Math.Max(G, B)), range = max - Math.Min(R, Math.Min(G, B));
            if (range == 0)
                return new(0, 0, max);
            float hue = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
            return new((hue + 6) % 6 / 6, range / max, max);
        }
    }

    /// <summary>The colour in one byte per channel with red lowest, as stored in vertices.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Color Unpack(uint packed) => new((packed & 255) / 255f, (packed >> 8 & 255) / 255f, (packed >> 16 & 255) / 255f, (packed >> 24) / 255f);

    public override string ToString() => A < 1 ? $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}" : $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";

    static uint Byte(float fraction) => (uint)(Math.Clamp(fraction, 0, 1) * 255 + 0.5f);
}
