using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;

namespace Bench;

/// <summary>Opens a scene with little more than the player's figure, to which benchmarks add other objects.</summary>
static class SandboxScene
{
    public static Play Open()
    {
        Play play = GameSetup.StartGame("Dev_Figure");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        Scenes.First<FigureSandbox>()!.Tools!.Active = false;
        return play;
    }

    /// <param name="parent">The enemy's parent, or null to add it directly to the scene.</param>
    public static SEnemy AddEnemy(Vector2 position, SceneObject? parent = null)
    {
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>(parent);
        enemy.Object.LocalPosition = position;
        enemy.ConfigureEnemy();
        return enemy;
    }
}
