namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>All of several conditions hold, or any of them.</summary>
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
