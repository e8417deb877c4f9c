namespace Tolvar.Shared;

public static partial class NetworkUtils
{
    public static class PasswordValidator
    {
        public const int MinLength = 8;
        public const int MaxLength = 32;

        public enum ResultType { Success, Empty, MinLength, MaxLength, MustContainLetter, MustContainNumber, CanOnlyContainLettersNumbersSpecial }

        public static (bool IsValid, ResultType Result) Validate(string? password)
        {
            ResultType result = Check(password);
            return (result == ResultType.Success, result);
        }

        static ResultType Check(string? password) => password switch
        {
            null or "" => ResultType.Empty,
            { Length: < MinLength } => ResultType.MinLength,
            { Length: > MaxLength } => ResultType.MaxLength,
            _ when !password.Any(char.IsAsciiLetter) => ResultType.MustContainLetter,
            _ when !password.Any(char.IsAsciiDigit) => ResultType.MustContainNumber,
            _ when password.AsSpan().ContainsAnyExceptInRange('!', '~') => ResultType.CanOnlyContainLettersNumbersSpecial,
            _ => ResultType.Success,
        };
    }
}
