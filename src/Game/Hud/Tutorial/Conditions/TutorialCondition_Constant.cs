namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>A condition the level's scene events can turn on and off.</summary>
public class TutorialCondition_Constant : TutorialCondition
{
    public bool IsTrue;

    [SceneCall]
    public void SetValue(bool value) => IsTrue = value;

    public override bool Evaluate() => IsTrue;
}
