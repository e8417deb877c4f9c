using Mirevale.Core.Modes;
using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>A place to watch the figure and to try things on it. It needs no level.</summary>
public class FigureYard : GameMode
{
    SController Figure => Scenes.First<SController>()!;

    public override Task Init()
    {
        Figure.InitializeWithSettings(new()
        {
            ownerType = StickmanOwnerType.Player,
            orientation = SOrientation.right,
            jointParamsState = JointsParamsState.strong_2_joint,
        });
        return Task.CompletedTask;
    }

    public void Run(float speedPercent) => Figure.animationController.PlayRunAnimation(speedPercent);

    public override void Tick()
    {
        if (Figure.animationController.anim.State() == "run")
            Figure.animationController.Object.Position += new Vector2(SUtils.ToInt(Figure.Orientation) * Figure.animationController.RunSpeed * Clock.Delta, 0);
    }

    protected override Task OnStop() => Game.Inst.UnloadScene(Game.CurrentSceneName);
}
