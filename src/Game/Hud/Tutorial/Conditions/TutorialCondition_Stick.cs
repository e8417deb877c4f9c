using Mirevale.Gameplay.Roles;

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Asks about a figure.</summary>
public abstract class TutorialCondition_Stick : TutorialCondition
{
    /// <summary>One of the level's; if none is set, the player's.</summary>
    public SController? Stickman;

    public override bool Evaluate() => Evaluate(Stickman ?? SPlayer.instance.controller);

    protected abstract bool Evaluate(SController stick);
}
