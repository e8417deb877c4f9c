namespace Tolvar.Shared;

/// <summary>Where any text will do.</summary>
public class TextValidator_All : TextValidator
{
    protected override TextValidatorResult OnValidate(string text, TextValidatorArgs args) => Success();
}
