using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tolvar.Shared;

/// <summary>Rules for names, passwords, email addresses and other texts sent or received over the network.</summary>
public static partial class NetworkUtils
{
    public const int MAX_USERNAME_LENGTH = 20;
    public const int MAX_MAP_NAME_LENGTH = 40;

    const int MaxMarksPerLetter = 4;   // accents and other marks; no language needs more

    const int MaxRunesPerCharacter = 12;   // enough for a family emoji

    const int MAX_EMAIL_LENGTH = 254;   // longer addresses can't receive email

    public static readonly TextValidatorArgs MapNameValidatorArgs = new() { MinLength = 4, MaxLength = MAX_MAP_NAME_LENGTH };

    static readonly SearchValues<char> AllowedChars = SearchValues.Create("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_.-");
    static readonly SearchValues<char> BannedChars = SearchValues.Create("<>\"\\@`|\0\r~&/");

    [GeneratedRegex(@"^[^@\s\p{Cc}\p{Cf}]+@[^@\s\p{Cc}\p{Cf}]+\.[^@\s\p{Cc}\p{Cf}]+\z", RegexOptions.IgnoreCase)]
    private static partial Regex EmailRegex { get; }

    public static bool IsValidUsername(string? username) =>
        new TextValidator_Strict().Validate(username, new TextValidatorArgs { MaxLength = MAX_USERNAME_LENGTH }).Result == TextValidateResultType.Success;

    public static bool IsValidPassword(string? password) => PasswordValidator.Validate(password).IsValid;

    public static bool IsValidEmail(string? email) => email is { Length: <= MAX_EMAIL_LENGTH } && EmailRegex.IsMatch(email);

    /// <summary>Shortens text to a maximum number of characters. An accented letter or an emoji counts as a single character.</summary>
    public static string TruncateTextElements(string? s, int max, string ellipsis)
    {
        if (max <= 0 || string.IsNullOrEmpty(s))
            return s ?? "";
        var text = new StringInfo(s);
        return text.LengthInTextElements <= max ? s : text.SubstringByTextElements(0, max) + ellipsis;
    }

    /// <summary>Puts a stranger's text on a single line, removes excessive accents and shortens the text like <see cref="TruncateTextElements"/>.</summary>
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
                continue;   // skip characters that would reverse the text after them
            UnicodeCategory kind = Rune.GetUnicodeCategory(rune);
            marks = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (marks <= MaxMarksPerLetter)
                line.Append(kind is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator ? " " : $"{rune}");
        }
        return TruncateTextElements($"{line}", max, ellipsis: "");
    }

    public static bool ContainsOnlyAllowedCharacters(string str) => !str.AsSpan().ContainsAnyExcept(AllowedChars);

    /// <summary>Finds the first banned character, or returns false and '*' if there is none.</summary>
    public static bool ContainsBannedCharacters(string str, out char foundChar)
    {
        int index = str.AsSpan().IndexOfAny(BannedChars);
        foundChar = index < 0 ? '*' : str[index];
        return index >= 0;
    }
}
