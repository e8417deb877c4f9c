namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Combines several conditions with "and" or "or".</summary>
public class TutorialCondition_Composite : TutorialCondition
{
    public enum CompositeOperation
    {
        And = 0,
        Or = 1,
    }

    public CompositeOperation Operation;
    public List<TutorialCondition> Conditions = [];

    public override bool Evaluate() => Operation == CompositeOperation.And
        ? Conditions.TrueForAll(static condition => condition.Evaluate())
        : Conditions.Exists(static condition => condition.Evaluate());
}
