namespace Tolvar.Shared;

/// <summary>Validates names, descriptions, comments and searches. Treats whitespace-only text as empty.</summary>
public class TextValidator_Relaxed : TextValidator
{
    protected override TextValidatorResult OnValidate(string text, TextValidatorArgs args)
    {
        int length = string.IsNullOrWhiteSpace(text) ? 0 : text.Length;
        if (length < args.MinLength || length == 0 && !args.AllowEmptyString)
            return Error(TextValidationConstraint.TooShort);
        if (text.Length > args.MaxLength)
            return Error(TextValidationConstraint.TooLong);
        if (NetworkUtils.ContainsBannedCharacters(text, out char found))
            return Error(TextValidationConstraint.InvalidCharacters, $"\"{found}\"");
        return Success();
    }
}
