using Mirevale.DevTools.Figure;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Sandbox;

/// <summary>A test area between two walls, far below everything else. Disposing the arena removes everything in it.</summary>
sealed class TestArena : IDisposable
{
    public const float GroundY = -300,   // the ground's y position, in metres
        HipHeight = 0.9f, WallDistance = 14;   // metres

    readonly SceneObject _root;
    readonly SPlayer _previousPlayer = SPlayer.instance;

    /// <param name="wallDistance">How far the walls are from the centre, in metres.</param>
    public TestArena(float wallDistance = WallDistance) => _root = Scenes.Active.Add(new SceneObject("arena", position: new(0, GroundY), layer: "ground")
    {
        new Collider(Shape.Box(200, 2, new(0, -1))),
        new Collider(Shape.Box(2, 100, new(wallDistance + 1, 50))),
        new Collider(Shape.Box(2, 100, new(-wallDistance - 1, 50))),
        new LineVisual { Points = [new(-wallDistance, 20), new(-wallDistance, 0), new(wallDistance, 0), new(wallDistance, 20)], Color = Palette.Ink, Width = 0.04f },
    });

    /// <summary>Creates an arena without walls. The ground follows the given line from left to right.</summary>
    public TestArena(IReadOnlyList<Vector2> ground) => _root = Scenes.Active.Add(new SceneObject("arena", position: new(0, GroundY), layer: "ground")
    {
        new Collider(Shape.Ground([.. ground, new(ground[^1].X, -20), new(ground[0].X, -20)], isClosed: true)),
        new LineVisual { Points = [.. ground], Color = Palette.Ink, Width = 0.04f },
    });

    /// <summary>Adds a figure that keeps the given pose.</summary>
    public SController Add(StickPose pose, JointsParamsState strength, float height)
    {
        SController figure = SpawnFigure("Figure", new(0, height), pose);
        figure.animationController.EnableAnimator(false);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = SOrientation.right, jointParamsState = strength, applyAnimationControllerPose = true });
        return figure;
    }

    public SController AddPlayer(float height, SOrientation facing = SOrientation.right)
    {
        SController figure = SpawnFigure("Player", new(0, height), FigureBenchmark.GetPose("Standing_0"));
        SPlayer player = figure.Get<SPlayer>()!;
        player.initSettings.orientation = facing;
        player.InitializePlayer();
        return figure;
    }

    public SController AddEnemy(float x = 0, SOrientation facing = SOrientation.right, string kind = "Enemy")
    {
        SController figure = SpawnFigure(kind, new(x, HipHeight), FigureBenchmark.GetPose("Standing_0"));
        SEnemy enemy = figure.Get<SEnemy>()!;
        enemy.startSettings.orientation = facing;
        enemy.ConfigureEnemy();
        return figure;
    }

    /// <summary>Adds a level object. The position is relative to the centre of the ground.</summary>
    public SceneObject Spawn(string template, Vector2 position)
    {
        SceneObject item = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create(_root);
        item.LocalPosition = position;
        return item;
    }

    public SceneObject Add(SceneObject item) => _root.Add(item);

    public void Dispose()
    {
        _root.Destroy();
        SPlayer.instance = _previousPlayer;
    }

    SController SpawnFigure(string template, Vector2 position, StickPose pose)
    {
        SController figure = Assets.Get<Template>($"Prefabs/Stick/{template}")!.Create<SController>(_root);
        figure.Object.LocalPosition = position;
        figure.activeAnimation.SetPose(pose);
        figure.Get<SleepController>()!.Enabled = false;   // otherwise, the figure would fall asleep, because no camera sees it
        return figure;
    }
}
