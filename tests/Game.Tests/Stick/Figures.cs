using Mirevale.Gameplay.Roles;

namespace Mirevale.Tests.Stick;

/// <summary>Figures with a part to play, in the running scene.</summary>
static class Figures
{
    /// <summary>Flat ground with one of them on it, and room for others.</summary>
    public static Play Yard(int rate = 60)
    {
        Play play = Play.Start(new StartOptions { Scene = "Dev_Figure", FrameRate = rate, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    /// <summary>As a ragdoll in free fall, at first without speed.</summary>
    public static SController AddPlayer(float x, float y)
    {
        var player = Add<SPlayer>("Player", x, y);
        SPlayer.instance = player;
        player.InitializePlayer();
        player.controller.PerformRunJump(new());
        return player.controller;
    }

    /// <summary>Hangs where he is put.</summary>
    public static SController AddHeldPlayer(float x, float y)
    {
        SController player = AddPlayer(x, y);
        foreach (SPhysicsLimb limb in player.physicsController.physicsLimbs)
            (limb.rb.FreezeX, limb.rb.FreezeY) = (true, true);
        return player;
    }

    public static SController AddEnemy(float x = 0, float y = 0.92f, bool mutated = false)
    {
        var enemy = Add<SEnemy>("Enemy", x, y);
        if (mutated)
            enemy.controller.ApplyMutations();
        enemy.ConfigureEnemy();
        return enemy.controller;
    }

    public static bool Burns(this SController figure) => figure.physicsController.fireParticles[0].Emits;

    static T Add<T>(string template, float x, float y) where T : Component
    {
        var role = Assets.Get<Template>($"Prefabs/Stick/{template}")!.Create<T>();
        role.Object.Position = new(x, y);
        return role;
    }
}
