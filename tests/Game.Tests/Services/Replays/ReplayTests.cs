using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Services.Replays;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Tests.Services.Replays;

public class ReplayTests
{
    static readonly string[] Folders = ["Downloads", "Videos"];

    readonly NullRenderHost _host = new() { Options = new() { Headless = true, Scene = "Test_Objectives", DeveloperMode = true } };

    static VideoReplayState State => Game.Inst.VideoReplayManager.State.Value;

    [Fact]
    public void Replays_can_be_saved_and_shared_even_after_an_error()
    {
        using Play play = Play.Start(_host, "Downloads", "error state");
        VideoReplayDrawer panel = Win(play, 0xFF2040C0);
        string blocked = $"{Files.Data}/Downloads";
        File.WriteAllText(blocked, "in the way of the folder");
        panel.SaveButton.Click();
        Assert.Equal(VideoReplayState.Concatenating, State);
        panel.ShareButton.Click();
        play.Until(() => State == VideoReplayState.ReadyForSave);
        File.Delete(blocked);
        panel.SaveButton.Click();
        play.Until(() => State == VideoReplayState.ReadyForSave);
        foreach (string folder in Folders)
        {
            using Video? video = Video.Open(File.ReadAllBytes(Assert.Single(Directory.GetFiles($"{Files.Data}/{folder}"))), maxSide: 64);
            Assert.NotNull(video);
        }
    }

    [Fact]
    public void Replays_show_the_latest_win_without_pauses()
    {
        using Play play = Play.Start(_host);
        Win(play, 0xFF2040C0);
        GameSystem first = GameSystem.inst;
        first.RestartLevel();
        play.Until(() => GameSystem.inst != first);
        VideoReplayDrawer panel = Win(play, 0xFF40C020, during: () =>
        {
            byte[] picture = _host.CapturedJpeg!;
            play.Hold(Key.Escape, 0.1);
            _host.CapturedJpeg = CreateJpeg(0xFF2040C0);
            play.Wait(1);
            _host.CapturedJpeg = picture;
            play.Hold(Key.Escape, 0.1);
        });
        for (double end = Clock.RealNow + 7; Clock.RealNow < end; play.Frames(1))
            Assert.InRange(panel.PreviewImage.Texture!.Pixels[0] >> 8 & 0xFF, 0xB8u, 0xC8u);   // the green channel
    }

    [Fact]
    public void Buttons_reappear_if_encoding_fails()
    {
        using Play play = Play.Start(_host, "Can't encode the replay");
        VideoReplayDrawer panel = Win(play, 0xFF2040C0);
        Array.Clear(_host.CapturedJpeg!);   // corrupts every frame of the recording
        panel.SaveButton.Click();
        Assert.True(panel.BusyIndicator.Active);
        play.Until(() => !panel.BusyIndicator.Active && State == VideoReplayState.ReadyForConcatenation);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Replays_are_saved_even_if_the_player_leaves(bool closes)
    {
        using Play play = Play.Start(_host);
        Win(play, 0xFF2040C0).SaveButton.Click();
        (closes ? App.BeforeQuit() : Game.LoadMenu()).Forget();
        play.Until(() => Game.IsMenu != closes && Directory.Exists($"{Files.Data}/Videos") && Directory.GetFiles($"{Files.Data}/Videos", "*.webp") is [_]);
    }

    [Fact]
    public void Recording_resumes_after_a_few_slow_levels()
    {
        using Play play = Play.Start(_host);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        string recordings = "";
        for (int level = 1; level <= 15; level++)
        {
            Game.Inst.VideoReplayManager.Reset();
            Game.Inst.VideoReplayManager.StartRecording();
            recordings += State == VideoReplayState.Recording ? "x" : "-";
            play.Wait(8);   // without a single frame being captured
        }
        Assert.Equal("xxx----------x-", recordings);
    }

    VideoReplayDrawer Win(Play play, uint color, Action? during = null)
    {
        _host.CapturedJpeg = CreateJpeg(color);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        GameSystem.inst.StartGameplay();
        play.Wait(1);
        during?.Invoke();
        play.Wait(1);
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        VideoReplayDrawer? panel = null;
        play.Until(() => (panel = Scenes.First<WinScreen_Default>()?.VideoReplayDrawer) is { RootGroup.Active: true });
        play.Wait(0.5);   // new buttons ignore clicks for a moment
        return panel!;
    }

    static byte[] CreateJpeg(uint color)
    {
        var picture = new Texture(64, 36);
        Array.Fill(picture.Pixels, color);
        return picture.EncodeJpeg();
    }
}
