using Mirevale.Effects;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Tests.Gameplay.Cameras;

public class CameraFollowTests
{
    [Fact]
    public void It_looks_at_something_else_for_a_while_and_comes_back()
    {
        var (play, camera, target) = LevelView.Open();
        using Play _ = play;
        SceneObject crash = Place(new(30, 10)), other = Place(new(-30, 0));
        Clock.SlowMotionScale = 0.01f;
        camera.cam.Size = 12;
        camera.TempFollow(new() { target = crash, targetCamSize = 4, inTransitionTime = 0.5f, followTime = 1, outTransitionTime = 1, useTimeDelta = false });
        camera.TempFollow(new() { target = other });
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
        camera.target = other;
        play.Wait(1);
        Assert.Equal(other.Position, camera.Object.Position);
        other.Destroy();
        play.Frames(2);
        Assert.True(camera.TempTaskStoped());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_crash_is_seen_slowly_and_close_where_close_looks_are_wanted(bool isWanted)
    {
        var (play, camera, target) = LevelView.Open();
        using Play _ = play;
        CameraFollow.EnemyAndDamageTempFollowEnabled = isWanted;
        EffectsManager.instance.ActionMomentEffect(target, camSize: 3);
        play.Wait(0.5);
        Assert.Equal((isWanted, true), (!camera.TempTaskStoped(), Clock.Scale < 0.5f));
    }

    /// <summary>The level's own view, or its look into the shaft, lasts beyond the start.</summary>
    [Theory]
    [InlineData("Level08")]
    [InlineData("Level26")]
    public void It_leaps_nowhere_when_he_is_dropped(string level)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(2);
        play.Press(Key.Space);
        play.Frames(3);
        play.Release(Key.Space);
        SceneObject camera = CameraFollow.inst!.Object;
        Vector2 before = camera.Position;
        for (int i = 0; i < 20; i++, before = camera.Position)
        {
            play.Frames(1);
            Assert.InRange(Vector2.Distance(camera.Position, before), 0, 0.5f);
        }
        Assert.Null(LevelController.instance.CurrentStage.Value);
    }

    [Fact]
    public void A_fixed_view_stays_until_it_is_left()
    {
        var (play, camera, target) = LevelView.Open();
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
    public void A_fixed_view_interrupts_a_look_at_something_else()
    {
        var (play, camera, _) = LevelView.Open();
        using Play __ = play;
        SceneObject crash = Place(new(30, 10));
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
    public void Each_shake_is_stronger_than_the_one_before_at_any_frame_rate_and_speed(int rate, float speed)
    {
        var (play, camera, _) = LevelView.Open(rate);
        using Play __ = play;
        Clock.SlowMotionScale = speed;
        Assert.InRange(Strength(CameraShakePresetType.Light), 0.03f, 0.12f);
        Assert.InRange(Strength(CameraShakePresetType.Medium), 0.12f, 0.28f);
        Assert.InRange(Strength(CameraShakePresetType.Heavy), 0.28f, 0.6f);

        camera.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        play.Wait(0.1);
        Game.Data.Settings.EnableCameraShake = false;
        play.Wait(1);
        Assert.InRange(camera.Object.Position.Length(), 0, 0.001f);

        float Strength(CameraShakePresetType preset)
        {
            const int times = 10;
            float sum = 0;
            for (int i = 0; i < times; i++)
            {
                camera.ShakeCameraFromPreset(preset);
                float most = 0;
                for (double end = Clock.RealNow + 1; Clock.RealNow < end; play.Frames(1))
                    most = Math.Max(most, camera.Object.Position.Length());
                sum += most;
            }
            return sum / times;
        }
    }

    static SceneObject Place(Vector2 at) => Scenes.Active.Add(new SceneObject("thing", at));
}
