namespace Mirevale.Hud.Tutorial.Conditions;

public class TutorialCondition_IsGrabbing : TutorialCondition_Stick
{
    protected override bool Evaluate(SController stick) => stick.physicsController.isGrabbing;
}
