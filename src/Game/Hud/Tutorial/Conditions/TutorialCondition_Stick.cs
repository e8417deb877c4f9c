using Mirevale.Gameplay.Roles;

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Base class for conditions that check a figure.</summary>
public abstract class TutorialCondition_Stick : TutorialCondition
{
    /// <summary>The figure to check, or null for the player's.</summary>
    public SController? Stickman;

    public override bool Evaluate() => Evaluate(Stickman ?? SPlayer.instance.controller);

    protected abstract bool Evaluate(SController stick);
}
