using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Determines the direction of each part of a text that mixes directions, using a subset of the Unicode bidirectional algorithm. Level 0 is left to right, 1 is
/// right to left, and 2 is left to right within right-to-left text.
/// </summary>
static class BidiLevels
{
    enum Kind : byte { Neutral, LeftToRight, RightToLeft, Number, Separator, Sign }

    const string Opening = "([{", Closing = ")]}";

    /// <summary>Sets the level of each character. Returns whether the paragraph as a whole runs from right to left.</summary>
    public static bool Resolve(ReadOnlySpan<char> paragraph, Span<byte> levels)
    {
        levels.Clear();
        if (!paragraph.ContainsAnyInRange('\u0590', '\uFEFF'))
            return false;

        Span<Kind> kinds = paragraph.Length <= 512 ? stackalloc Kind[paragraph.Length] : new Kind[paragraph.Length];
        for (int i = 0; i < paragraph.Length;)
        {
            Rune.DecodeFromUtf16(paragraph[i..], out Rune rune, out int length);
            kinds.Slice(i, length).Fill(i > 0 && ExtendsPrevious(rune) ? kinds[i - 1] : GetKind(rune));
            i += length;
        }
        int first = kinds.IndexOfAny(Kind.LeftToRight, Kind.RightToLeft);
        bool isRightToLeft = first >= 0 && kinds[first] == Kind.RightToLeft;
        JoinNumbers(kinds);
        Kind baseKind = isRightToLeft ? Kind.RightToLeft : Kind.LeftToRight;
        ResolveNumbers(kinds, baseKind);
        ResolveBrackets(paragraph, kinds, baseKind);
        ResolveNeutrals(kinds, baseKind);
        for (int i = 0; i < kinds.Length; i++)
            levels[i] = (byte)(kinds[i] == Kind.RightToLeft ? 1 : kinds[i] == Kind.LeftToRight && !isRightToLeft ? 0 : 2);
        return isRightToLeft;
    }

    /// <summary>Returns whether the rune belongs to the previous character, like accents and joiners.</summary>
    public static bool ExtendsPrevious(Rune rune) => Rune.GetUnicodeCategory(rune)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format;

    static Kind GetKind(Rune rune) => rune.Value switch
    {
        _ when Rune.IsDigit(rune) => Kind.Number,
        >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFEFF or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000
            => Rune.IsLetter(rune) ? Kind.RightToLeft : Kind.Neutral,
        '.' or ',' or ':' or '/' => Kind.Separator,
        '+' or '-' or '%' or '#' or '$' or '€' or '£' or '°' or '−' => Kind.Sign,
        _ => Rune.IsLetter(rune) ? Kind.LeftToRight : Kind.Neutral,
    };

    /// <summary>Treats 1,205, 10:30 and -5% as single numbers.</summary>
    static void JoinNumbers(Span<Kind> kinds)
    {
        for (int i = 1; i < kinds.Length - 1; i++)
            if (kinds[i] == Kind.Separator && kinds[i - 1] == Kind.Number && kinds[i + 1] == Kind.Number)
                kinds[i] = Kind.Number;
        for (int i = 1; i < kinds.Length; i++)
            if (kinds[i] == Kind.Sign && kinds[i - 1] == Kind.Number)
                kinds[i] = Kind.Number;
        for (int i = kinds.Length - 2; i >= 0; i--)
            if (kinds[i] == Kind.Sign && kinds[i + 1] == Kind.Number)
                kinds[i] = Kind.Number;
    }

    static void ResolveNumbers(Span<Kind> kinds, Kind letters)
    {
        foreach (ref Kind kind in kinds)
        {
            if (kind is Kind.LeftToRight or Kind.RightToLeft)
                letters = kind;
            else if (kind == Kind.Number && letters == Kind.LeftToRight)
                kind = Kind.LeftToRight;
        }
    }

    /// <summary>Gives both brackets of a pair the paragraph's direction, unless their content and the word before them run the other way.</summary>
    static void ResolveBrackets(ReadOnlySpan<char> paragraph, Span<Kind> kinds, Kind baseKind)
    {
        Kind oppositeKind = baseKind == Kind.LeftToRight ? Kind.RightToLeft : Kind.LeftToRight, previousKind = baseKind;
        for (int i = 0; i < paragraph.Length; i++)
        {
            if (kinds[i] is Kind.LeftToRight or Kind.RightToLeft)
                previousKind = kinds[i];
            int type = Opening.IndexOf(paragraph[i]), length = type < 0 ? -1 : paragraph[i..].IndexOf(Closing[type]);
            if (length < 0)
                continue;
            Span<Kind> inside = kinds.Slice(i + 1, length - 1);
            kinds[i] = kinds[i + length] = previousKind == oppositeKind && inside.Contains(oppositeKind) && !inside.Contains(baseKind) ? oppositeKind : baseKind;
        }
    }

    /// <summary>Gives neutral characters the direction of their neighbours, or the paragraph's if the neighbours differ. Numbers count as right to left.</summary>
    static void ResolveNeutrals(Span<Kind> kinds, Kind baseKind)
    {
        Kind previousKind = baseKind;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.LeftToRight or Kind.RightToLeft or Kind.Number)
            {
                previousKind = kinds[i] == Kind.LeftToRight ? Kind.LeftToRight : Kind.RightToLeft;
                continue;
            }
            int next = kinds[i..].IndexOfAny(Kind.LeftToRight, Kind.RightToLeft, Kind.Number), end = next < 0 ? kinds.Length : i + next;
            Kind nextKind = next < 0 ? baseKind : kinds[end] == Kind.LeftToRight ? Kind.LeftToRight : Kind.RightToLeft;
            kinds[i..end].Fill(previousKind == nextKind ? previousKind : baseKind);
            i = end - 1;
        }
    }
}
