namespace Mirevale.Hud.Tutorial.Conditions;

public class TutorialCondition_StickCondition : TutorialCondition_Stick
{
    public SCondition TargetStickCondition;

    protected override bool Evaluate(SController stick) => stick.condition == TargetStickCondition;
}
