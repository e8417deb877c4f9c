using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Tests.Hud;

static class Playing
{
    /// <summary>A small level with three flags and two enemies, in which the player waits on his first stage.</summary>
    public static Play Open() => Open(size: null);

    /// <summary>The same in a window of this size.</summary>
    public static Play Open(Vector2? size)
    {
        Play play = Play.Start(new StartOptions { Scene = "Test_Objectives", Size = size, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    /// <summary>The player is off his stage, and free.</summary>
    public static void SetOff()
    {
        StageController stage = LevelController.instance.CurrentStage.Value!;
        stage.State.Value = StageState.AfterStart;
        stage.RemoveStick();
        SController figure = LevelController.instance.Player.controller;
        figure.SetState(SCState.physics);
        CameraFollow.inst!.TrackSLimbsHolder(figure.physicsController, instantTeleport: false, "spine0");
    }

    /// <summary>The same, high above the ground.</summary>
    public static void Fly(Play play)
    {
        SetOff();
        SController figure = LevelController.instance.Player.controller;
        figure.PerformRunJump(new());
        figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(0, 50));
        play.Wait(0.2);
    }
}
