using Mirevale.Core.Modes;
using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>A place to watch the figure and to try things on it. It needs no level.</summary>
public class FigureYard : GameMode
{
    public override Task Init()
    {
        Scenes.First<SController>()!.InitializeWithSettings(new()
        {
            ownerType = StickmanOwnerType.AI,
            orientation = SOrientation.right,
            jointParamsState = JointsParamsState.strong_2_joint,
            applyAnimationControllerPose = true,
        });
        return Task.CompletedTask;
    }

    protected override Task OnStop() => Game.Inst.UnloadScene(Game.CurrentSceneName);
}
