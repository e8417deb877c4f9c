using Mirevale.Effects;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Tests.Gameplay.Cameras;

public class CameraFollowTests
{
    [Fact]
    public void The_camera_shows_a_temporary_target_and_returns()
    {
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        SceneObject crash = AddTarget(new(30, 10)), otherTarget = AddTarget(new(-30, 0));
        Clock.SlowMotionScale = 0.01f;
        camera.cam.Size = 12;
        camera.TempFollow(new() { target = crash, targetCamSize = 4, inTransitionTime = 0.5f, followTime = 1, outTransitionTime = 1, useTimeDelta = false });
        camera.TempFollow(new() { target = otherTarget });
        play.Frames(1);
        Assert.InRange(camera.cam.Size, 11, 12);
        play.Wait(1);
        Assert.Equal(crash.Position, camera.Object.Position);
        Assert.Equal(4, camera.cam.Size, 0.01f);

        play.Wait(1.6);
        Assert.True(camera.TempTaskStoped());
        Assert.InRange(camera.Object.Position.Length(), 0, 0.2f);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, 0.01f);

        camera.TempFollow(new() { target = crash, useTimeDelta = false });
        camera.target = otherTarget;
        play.Wait(1);
        Assert.Equal(otherTarget.Position, camera.Object.Position);
        otherTarget.Destroy();
        play.Frames(2);
        Assert.True(camera.TempTaskStoped());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Crashes_are_shown_in_slow_motion_and_close_up_if_enabled(bool isEnabled)
    {
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        CameraFollow.EnemyAndDamageTempFollowEnabled = isEnabled;
        EffectsManager.instance.ActionMomentEffect(target, camSize: 3);
        play.Wait(0.5);
        Assert.Equal((isEnabled, true), (!camera.TempTaskStoped(), Clock.Scale < 0.5f));
    }

    /// <summary>Some levels start with a view of their own that lasts until after the player has been dropped.</summary>
    [Theory]
    [InlineData("Level08")]
    [InlineData("Level26")]
    public void The_camera_does_not_jump_when_the_player_is_dropped(string level)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(2);
        play.Press(Key.Space);
        play.Frames(3);
        play.Release(Key.Space);
        SceneObject camera = CameraFollow.inst!.Object;
        Vector2 previous = camera.Position;
        for (int i = 0; i < 20; i++, previous = camera.Position)
        {
            play.Frames(1);
            Assert.InRange(Vector2.Distance(camera.Position, previous), 0, 0.5f);
        }
        Assert.Null(LevelController.instance.CurrentStage.Value);
    }

    [Fact]
    public void Fixed_views_last_until_they_are_left()
    {
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        camera.SetCameraState(new CameraState { center = new(50, 5), size = 12 }, new() { time = 0.5f });
        Assert.False(camera.ReturnFromCameraState());
        play.Wait(0.6);
        camera.TempFollow(new() { target = target });
        play.Wait(1);
        Assert.Equal(new Vector2(50, 5), camera.Object.Position);
        Assert.Equal(12, camera.cam.Size);

        Assert.True(camera.ReturnFromCameraState(new() { time = 0.5f }));
        play.Wait(0.6);
        Assert.Equal(Vector2.Zero, camera.Object.Position);
        target.Position = new(5, 5);
        camera.lockX = true;
        play.Wait(2);
        Assert.Equal(5, camera.Object.Position.Y, 0.01f);
        Assert.Equal(0, camera.Object.Position.X, 0.01f);
    }

    [Fact]
    public void Fixed_views_interrupt_temporary_targets()
    {
        var (play, camera, _) = CameraLevel.Start();
        using Play __ = play;
        SceneObject crash = AddTarget(new(30, 10));
        camera.TempFollow(new() { target = crash, targetCamSize = 4, inTransitionTime = 0.5f, followTime = 100 });
        play.Wait(1);
        camera.SetCameraState(new CameraState { center = new(50, 5), size = 12 });
        play.Wait(1);
        Assert.Equal((new(50, 5), 12), (camera.Object.Position, camera.cam.Size));

        camera.ReturnFromCameraState();
        play.Wait(1);
        Assert.Equal((crash.Position, 4), (camera.Object.Position, camera.cam.Size));
    }

    [Theory]
    [InlineData(60, 1)]
    [InlineData(144, 1)]
    [InlineData(60, 0.05f)]
    public void Shake_presets_have_the_right_strength_at_any_frame_rate_and_speed(int frameRate, float speed)
    {
        var (play, camera, _) = CameraLevel.Start(frameRate);
        using Play __ = play;
        Clock.SlowMotionScale = speed;
        Assert.InRange(MeasureStrength(CameraShakePresetType.Light), 0.03f, 0.12f);
        Assert.InRange(MeasureStrength(CameraShakePresetType.Medium), 0.12f, 0.28f);
        Assert.InRange(MeasureStrength(CameraShakePresetType.Heavy), 0.28f, 0.6f);

        camera.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        play.Wait(0.1);
        Game.Data.Settings.EnableCameraShake = false;
        play.Wait(1);
        Assert.InRange(camera.Object.Position.Length(), 0, 0.001f);

        float MeasureStrength(CameraShakePresetType preset)
        {
            const int count = 10;
            float sum = 0;
            for (int i = 0; i < count; i++)
            {
                camera.ShakeCameraFromPreset(preset);
                float maxOffset = 0;
                for (double end = Clock.RealNow + 1; Clock.RealNow < end; play.Frames(1))
                    maxOffset = Math.Max(maxOffset, camera.Object.Position.Length());
                sum += maxOffset;
            }
            return sum / count;
        }
    }

    static SceneObject AddTarget(Vector2 position) => Scenes.Active.Add(new SceneObject("thing", position));
}
