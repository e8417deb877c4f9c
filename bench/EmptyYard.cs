using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;

namespace Bench;

/// <summary>The yard with the player's figure, where benches put others.</summary>
static class EmptyYard
{
    public static Play Open()
    {
        Play play = Repository.StartGame("Dev_Figure");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        Scenes.First<FigureSandbox>()!.Tools!.Active = false;
        return play;
    }

    /// <param name="place">Below which it stands, if not in the scene itself.</param>
    public static SEnemy AddEnemy(Vector2 at, SceneObject? place = null)
    {
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>(place);
        enemy.Object.LocalPosition = at;
        enemy.ConfigureEnemy();
        return enemy;
    }
}
