namespace Tolvar.Shared;

/// <summary>Validates user names and referral codes.</summary>
public class TextValidator_Strict : TextValidator
{
    protected override TextValidatorResult OnValidate(string text, TextValidatorArgs args)
    {
        if (text.Length == 0 || text.Length < args.MinLength)
            return Error(TextValidationConstraint.TooShort);
        if (text.Length > args.MaxLength)
            return Error(TextValidationConstraint.TooLong);
        if (!NetworkUtils.ContainsOnlyAllowedCharacters(text))
            return Error(TextValidationConstraint.OnlyAllowedCharacters);
        return Success();
    }
}
