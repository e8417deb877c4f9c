using Mirevale.Gameplay.Roles;

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Met once the player has performed a particular stunt.</summary>
public class TutorialCondition_Stunt : TutorialCondition_Latched
{
    public string TargetStuntName = "";

    public override void Init() => SPlayer.instance.controller.OnStuntPlayed += name =>
    {
        if (name == TargetStuntName)
            Latch();
    };
}
