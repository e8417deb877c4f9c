namespace Tolvar.Shared;

/// <summary>For names, descriptions, comments and searches.</summary>
public class TextValidator_Relaxed : TextValidator
{
    protected override TextValidatorResult OnValidate(string text, TextValidatorArgs args)
    {
        if (text.Length < args.MinLength || text.Length == 0 && !args.AllowEmptyString)
            return Error(TextValidationConstraint.TooShort);
        if (text.Length > args.MaxLength)
            return Error(TextValidationConstraint.TooLong);
        if (NetworkUtils.ContainsBannedCharacters(text, out char found))
            return Error(TextValidationConstraint.InvalidCharacters, $"\"{found}\"");
        return Success();
    }
}
