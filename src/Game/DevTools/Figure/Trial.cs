using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>Ground with a wall for figures that face right.</summary>
sealed class Trial : IDisposable
{
    public const float Depth = -300, HipHeight = 0.9f;

    readonly SceneObject _place = new("trial", at: new(0, Depth), layer: "ground")
    {
        new Collider(Shape.Box(200, 2, new(0, -1))),
        new Collider(Shape.Box(2, 100, new(15, 50))),
    };

    public Trial() => Scenes.Active.Add(_place);

    /// <summary>It keeps its pose.</summary>
    public SController Add(StickPose pose, JointsParamsState strength, float height)
    {
        SController figure = Place("Figure", new(0, height), pose);
        figure.animationController.EnableAnimator(false);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = SOrientation.right, jointParamsState = strength, applyAnimationControllerPose = true });
        return figure;
    }

    public SController AddPlayer(float height)
    {
        SController figure = Place("Player", new(0, height), FigureTrials.Pose("Standing_0"));
        figure.Get<SPlayer>()!.InitializePlayer();
        return figure;
    }

    public SController AddEnemy(float x = 0)
    {
        SController figure = Place("Enemy", new(x, HipHeight), FigureTrials.Pose("Standing_0"));
        figure.Get<SEnemy>()!.ConfigureEnemy();
        return figure;
    }

    public void Dispose() => _place.Destroy();

    SController Place(string template, Vector2 at, StickPose pose)
    {
        SController figure = Assets.Get<Template>($"Prefabs/Stick/{template}")!.Create<SController>(_place);
        figure.Object.LocalPosition = at;
        figure.activeAnimation.SetPose(pose);
        return figure;
    }
}
