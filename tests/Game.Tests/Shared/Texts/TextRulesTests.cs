using static Tolvar.Shared.NetworkUtils.PasswordValidator;
using static Tolvar.Shared.TextValidationConstraint;

namespace Mirevale.Tests.Shared.Texts;

public class TextRulesTests
{
    [Theory]
    [InlineData("abc", TooShort)]
    [InlineData("", TooShort)]
    [InlineData(null, TooShort)]
    [InlineData("abcd", None)]
    [InlineData("ab_c.d-e", None)]
    [InlineData("ab cd", OnlyAllowedCharacters)]
    [InlineData("äbcd", OnlyAllowedCharacters)]
    [InlineData("abcdefghijklmnopqrstu", TooLong)]
    public void Usernames_have_strict_rules(string? name, TextValidationConstraint expected)
    {
        TextValidatorResult result = new TextValidator_Strict().Validate(name, new TextValidatorArgs { NameOfTheThing = "name" });

        Assert.Equal(expected, result.Constraint);
        Assert.Equal(expected == None ? "" : "name", result.NameOfTheThing);
        Assert.Equal(expected == None, NetworkUtils.IsValidUsername(name));
    }

    [Theory]
    [InlineData("", 0, false, TooShort)]
    [InlineData("", 0, true, None)]
    [InlineData(null, 0, true, None)]
    [InlineData("", 4, true, TooShort)]
    [InlineData("     ", 4, false, TooShort)]
    [InlineData("It's a map", 4, false, None)]
    [InlineData("abcdefghijklmnopqrstu", 4, false, TooLong)]
    [InlineData("cat & dog / rat", 4, false, InvalidCharacters, "\"&\"")]
    public void Other_texts_have_relaxed_rules(string? text, int minLength, bool allowEmpty, TextValidationConstraint expected, string message = "")
    {
        TextValidatorResult result = new TextValidator_Relaxed().Validate(text, new TextValidatorArgs { MinLength = minLength, AllowEmptyString = allowEmpty });

        Assert.Equal((expected, message), (result.Constraint, result.Message));
        Assert.Equal(expected == None ? TextValidateResultType.Success : TextValidateResultType.Error, result.Result);
    }

    [Theory]
    [InlineData("", ResultType.Empty)]
    [InlineData("abcdef1", ResultType.MinLength)]
    [InlineData("abcdefghijklmnopqrstuvwxyz1234567", ResultType.MaxLength)]
    [InlineData("123456789012", ResultType.MustContainLetter)]
    [InlineData("abcdefghijkl", ResultType.MustContainNumber)]
    [InlineData("abcd 1234", ResultType.CanOnlyContainLettersNumbersSpecial)]
    [InlineData("abcd1234é", ResultType.CanOnlyContainLettersNumbersSpecial)]
    [InlineData("abcd1234!\"\\|`~", ResultType.Success)]
    public void Passwords_must_contain_letters_and_digits(string password, ResultType expected) =>
        Assert.Equal((expected == ResultType.Success, expected), Validate(password));

    [Theory]
    [InlineData("a@b.c", true)]
    [InlineData("a@b", false)]
    [InlineData("a @b.c", false)]
    [InlineData("a@b.c\n", false)]
    [InlineData("  ", false)]
    public void Email_addresses_need_a_name_and_a_domain(string email, bool valid) => Assert.Equal(valid, NetworkUtils.IsValidEmail(email));

    /// <summary>Checking very long addresses would take minutes.</summary>
    [Fact]
    public void Very_long_email_addresses_are_rejected() => Assert.False(NetworkUtils.IsValidEmail("a@b.c" + new string('c', 250)));

    [Theory]
    [InlineData("abcde", 3, "abc…")]
    [InlineData("abcde", 5, "abcde")]
    [InlineData("e\u0301😀cd", 2, "e\u0301😀…")]
    [InlineData("abcde", 0, "abcde")]
    [InlineData(null, 3, "")]
    public void Long_texts_are_truncated_between_characters(string? text, int max, string expected) =>
        Assert.Equal(expected, NetworkUtils.TruncateTextElements(text, max, "…"));
}
