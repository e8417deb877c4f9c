namespace Mirevale.Hud.Tutorial.Conditions;

public class TutorialCondition_Inverse : TutorialCondition
{
    public TutorialCondition? Condition;

    public override bool Evaluate() => !Condition!.Evaluate();
}
