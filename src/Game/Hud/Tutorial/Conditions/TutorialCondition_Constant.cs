namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>For the events of a level, which say when it holds.</summary>
public class TutorialCondition_Constant : TutorialCondition
{
    public bool IsTrue;

    [SceneCall]
    public void SetValue(bool value) => IsTrue = value;

    public override bool Evaluate() => IsTrue;
}
