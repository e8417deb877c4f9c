using Mirevale.Core.Modes;
using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>A place to watch the figure and to try things on it. It needs no level.</summary>
public class FigureYard : GameMode
{
    float _speed;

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

    /// <summary>Clips run on the spot: the ground that is won is ours to add.</summary>
    public void Run(float speedPercent)
    {
        _speed = float.Lerp(SUtils.minRunSpeed, SUtils.maxRunSpeed, speedPercent);
        Figure.animationController.PlayRunAnimation(speedPercent);
    }

    public override void Tick()
    {
        if (Figure.animationController.anim.State() == "run")
            Figure.animationController.Object.Position += new Vector2(SUtils.ToInt(Figure.Orientation) * _speed * Clock.Delta, 0);
    }

    protected override Task OnStop() => Game.Inst.UnloadScene(Game.CurrentSceneName);
}
