using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tolvar.Shared;

/// <summary>The rules of names, passwords, addresses and other texts that leave the player's machine.</summary>
public static partial class NetworkUtils
{
    public const int MAX_USERNAME_LENGTH = 20;
    public const int MAX_MAP_NAME_LENGTH = 40;

    /// <summary>On one letter; no language needs more.</summary>
    const int MaxMarksPerLetter = 4;

    /// <summary>In code points: a family of emoji.</summary>
    const int MaxRunesPerCharacter = 12;

    /// <summary>No letter reaches a longer one.</summary>
    const int MAX_EMAIL_LENGTH = 254;

    public static readonly TextValidatorArgs MapNameValidatorArgs = new() { MinLength = 4, MaxLength = MAX_MAP_NAME_LENGTH };

    static readonly SearchValues<char> AllowedChars = SearchValues.Create("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_.-");
    static readonly SearchValues<char> BannedChars = SearchValues.Create("<>\"\\@`|\0\r~&/");

    [GeneratedRegex(@"^[^@\s\p{Cc}\p{Cf}]+@[^@\s\p{Cc}\p{Cf}]+\.[^@\s\p{Cc}\p{Cf}]+\z", RegexOptions.IgnoreCase)]
    private static partial Regex EmailRegex { get; }

    public static bool IsValidUsername(string? username) =>
        new TextValidator_Strict().Validate(username, new TextValidatorArgs { MaxLength = MAX_USERNAME_LENGTH }).Result == TextValidateResultType.Success;

    public static bool IsValidPassword(string? password) => PasswordValidator.Validate(password).IsValid;

    public static bool IsValidEmail(string? email) => email is { Length: <= MAX_EMAIL_LENGTH } && EmailRegex.IsMatch(email);

    /// <summary>Keeps the first characters as a person counts them: letters with their accents, whole emoji.</summary>
    public static string TruncateTextElements(string? s, int max, string ellipsis)
    {
        if (max <= 0 || string.IsNullOrEmpty(s))
            return s ?? "";
        var text = new StringInfo(s);
        return text.LengthInTextElements <= max ? s : text.SubstringByTextElements(0, max) + ellipsis;
    }

    /// <summary>A stranger's text as a single line: so many characters as a person counts them, none of them with a tower of accents.</summary>
    [return: NotNullIfNotNull(nameof(s))]
    public static string? ToOneLine(string? s, int max)
    {
        if (s == null)
            return null;
        var line = new StringBuilder();
        int marks = 0;
        foreach (Rune rune in s.EnumerateRunes().Take(max * MaxRunesPerCharacter))
        {
            if (rune.Value is >= 0x202A and <= 0x202E or >= 0x2066 and <= 0x2069)
                continue;   // would turn around the writing after it
            UnicodeCategory kind = Rune.GetUnicodeCategory(rune);
            marks = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (marks <= MaxMarksPerLetter)
                line.Append(kind is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator ? " " : $"{rune}");
        }
        return TruncateTextElements($"{line}", max, ellipsis: "");
    }

    public static bool ContainsOnlyAllowedCharacters(string str) => !str.AsSpan().ContainsAnyExcept(AllowedChars);

    /// <summary>Gives the first one found, or '*'.</summary>
    public static bool ContainsBannedCharacters(string str, out char foundChar)
    {
        int at = str.AsSpan().IndexOfAny(BannedChars);
        foundChar = at < 0 ? '*' : str[at];
        return at >= 0;
    }
}
