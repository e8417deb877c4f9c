using Mirevale.Gameplay.Roles;

namespace Mirevale.Tests.Stick;

/// <summary>Adds figures to the current scene.</summary>
static class Figures
{
    /// <summary>Starts the developers' sandbox for figures, where a player and two enemies stand between a few obstacles.</summary>
    public static Play OpenSandbox(int frameRate = 60)
    {
        Play play = Play.Start(new StartOptions { Scene = "Dev_Figure", FrameRate = frameRate, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    /// <summary>Adds the player's figure as a ragdoll, which starts to fall.</summary>
    public static SController AddPlayer(float x, float y)
    {
        var player = Add<SPlayer>("Player", x, y);
        SPlayer.instance = player;
        player.InitializePlayer();
        player.controller.PerformRunJump(new());
        return player.controller;
    }

    /// <summary>Adds the player's figure as a ragdoll that stays in the air.</summary>
    public static SController AddFrozenPlayer(float x, float y)
    {
        SController player = AddPlayer(x, y);
        foreach (SPhysicsLimb limb in player.physicsController.physicsLimbs)
            (limb.rb.FreezeX, limb.rb.FreezeY) = (true, true);
        return player;
    }

    public static SController AddEnemy(float x = 0, float y = 0.92f, bool isMutated = false)
    {
        var enemy = Add<SEnemy>("Enemy", x, y);
        if (isMutated)
            enemy.controller.ApplyMutations();
        enemy.ConfigureEnemy();
        return enemy.controller;
    }

    public static bool IsBurning(this SController figure) => figure.physicsController.fireParticles[0].Emits;

    static T Add<T>(string template, float x, float y) where T : Component
    {
        var role = Assets.Get<Template>($"Prefabs/Stick/{template}")!.Create<T>();
        role.Object.Position = new(x, y);
        return role;
    }
}
