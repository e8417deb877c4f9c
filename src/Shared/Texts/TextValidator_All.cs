namespace Tolvar.Shared;

/// <summary>Accepts any text.</summary>
public class TextValidator_All : TextValidator
{
    protected override TextValidatorResult OnValidate(string text, TextValidatorArgs args) => Success();
}
