namespace Tolvar.Shared;

public class TextValidator_All : TextValidator
{
    protected override TextValidatorResult OnValidate(string text, TextValidatorArgs args) => Success();
}
