using Mirevale.DevTools.Figure;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Yard;

/// <summary>Ground between two walls, far below everything else. It takes its figures with it when it goes.</summary>
sealed class Trial : IDisposable
{
    public const float Depth = -300, HipHeight = 0.9f, Wall = 14;

    readonly SceneObject _place;
    readonly SPlayer _playerBefore = SPlayer.instance;

    /// <param name="wall">So far to either side.</param>
    public Trial(float wall = Wall) => _place = Scenes.Active.Add(new SceneObject("trial", at: new(0, Depth), layer: "ground")
    {
        new Collider(Shape.Box(200, 2, new(0, -1))),
        new Collider(Shape.Box(2, 100, new(wall + 1, 50))),
        new Collider(Shape.Box(2, 100, new(-wall - 1, 50))),
        new LineVisual { Points = [new(-wall, 20), new(-wall, 0), new(wall, 0), new(wall, 20)], Color = Paint.Ink, Width = 0.04f },
    });

    /// <summary>Along a line from left to right, instead of level ground.</summary>
    public Trial(IReadOnlyList<Vector2> ground) => _place = Scenes.Active.Add(new SceneObject("trial", at: new(0, Depth), layer: "ground")
    {
        new Collider(Shape.Ground([.. ground, new(ground[^1].X, -20), new(ground[0].X, -20)], closed: true)),
        new LineVisual { Points = [.. ground], Color = Paint.Ink, Width = 0.04f },
    });

    /// <summary>It keeps its pose.</summary>
    public SController Add(StickPose pose, JointsParamsState strength, float height)
    {
        SController figure = Place("Figure", new(0, height), pose);
        figure.animationController.EnableAnimator(false);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = SOrientation.right, jointParamsState = strength, applyAnimationControllerPose = true });
        return figure;
    }

    public SController AddPlayer(float height, SOrientation side = SOrientation.right)
    {
        SController figure = Place("Player", new(0, height), FigureTrials.Pose("Standing_0"));
        SPlayer player = figure.Get<SPlayer>()!;
        player.initSettings.orientation = side;
        player.InitializePlayer();
        return figure;
    }

    public SController AddEnemy(float x = 0, SOrientation side = SOrientation.right, string kind = "Enemy")
    {
        SController figure = Place(kind, new(x, HipHeight), FigureTrials.Pose("Standing_0"));
        SEnemy enemy = figure.Get<SEnemy>()!;
        enemy.startSettings.orientation = side;
        enemy.ConfigureEnemy();
        return figure;
    }

    /// <summary>A thing of levels, seen from the middle of the ground.</summary>
    public SceneObject Put(string thing, Vector2 at)
    {
        SceneObject put = Assets.Get<Template>("Prefabs/LevelObjects/" + thing)!.Create(_place);
        put.LocalPosition = at;
        return put;
    }

    public SceneObject Add(SceneObject thing) => _place.Add(thing);

    public void Dispose()
    {
        _place.Destroy();
        SPlayer.instance = _playerBefore;
    }

    SController Place(string template, Vector2 at, StickPose pose)
    {
        SController figure = Assets.Get<Template>($"Prefabs/Stick/{template}")!.Create<SController>(_place);
        figure.Object.LocalPosition = at;
        figure.activeAnimation.SetPose(pose);
        figure.Get<Rest>()!.Enabled = false;   // no camera looks, but we do
        return figure;
    }
}
