namespace Tolvar.Shared;

public class TextValidatorResult
{
    public TextValidateResultType Result;
    public TextValidationConstraint Constraint;
    public string Message = "";
    public string NameOfTheThing = "";
}
