using Mirevale.Gameplay.Stages;
using Mirevale.Stick.Core;
using Mirevale.Ui.Audio;

namespace Mirevale.Gameplay.Roles;

/// <summary>Figures with a part to play in a level.</summary>
static class RoleTemplates
{
    [Template("Prefabs/Stick/Player")]
    static SceneObject Player()
    {
        SceneObject figure = FigureTemplate.Figure();
        var controller = figure.Get<SController>()!;
        var stages = new SStageHandler { controller = controller };
        figure.Name = "Player";
        figure.Add(stages);
        figure.Add(new SPlayer
        {
            controller = controller,
            stageHandler = stages,
            initSettings = new() { ownerType = StickmanOwnerType.Player, orientation = SOrientation.right, applyAnimationControllerPose = true },
        });
        return figure;
    }
}
