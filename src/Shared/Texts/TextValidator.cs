namespace Tolvar.Shared;

/// <summary>Checks what a player has typed before it is stored or sent.</summary>
public abstract class TextValidator
{
    TextValidatorArgs _latestArgs;

    public TextValidatorResult Validate(string? text, TextValidatorArgs args)
    {
        _latestArgs = args;
        return OnValidate(text ?? "", args);
    }

    protected abstract TextValidatorResult OnValidate(string text, TextValidatorArgs args);

    protected static TextValidatorResult Success() => new() { Result = TextValidateResultType.Success };

    protected TextValidatorResult Error(TextValidationConstraint constraint, string? message = null) => new()
    {
        Result = TextValidateResultType.Error,
        Constraint = constraint,
        Message = message ?? "",
        NameOfTheThing = _latestArgs.NameOfTheThing,
    };
}
