using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Tests.Hud;

static class TestLevel
{
    /// <summary>Opens a small level with three flags and three enemies. The player starts on a stage.</summary>
    public static Play Open() => Open(size: null);

    public static Play Open(Vector2? size)
    {
        Play play = Play.Start(new StartOptions { Scene = "Test_Objectives", Size = size, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    /// <summary>Takes the player's figure off the stage and turns it into a ragdoll.</summary>
    public static void LeaveStage()
    {
        StageController stage = LevelController.instance.CurrentStage.Value!;
        stage.State.Value = StageState.AfterStart;
        stage.RemoveStick();
        SController figure = LevelController.instance.Player.controller;
        figure.SetState(SCState.physics);
        CameraFollow.inst!.TrackSLimbsHolder(figure.physicsController, instantTeleport: false, "spine0");
    }

    /// <summary>Takes the player's figure off the stage and moves it 50 metres up.</summary>
    public static void LaunchPlayer(Play play)
    {
        LeaveStage();
        SController figure = LevelController.instance.Player.controller;
        figure.PerformRunJump(new());
        figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(0, 50));
        play.Wait(0.2);
    }
}
