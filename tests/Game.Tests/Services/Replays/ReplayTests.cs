using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Services.Replays;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Tests.Services.Replays;

public class ReplayTests
{
    static readonly string[] Folders = ["Downloads", "Videos"];

    readonly BlindHost _host = new() { Options = new() { Headless = true, Scene = "Test_Objectives", DeveloperMode = true } };

    static VideoReplayState State => Game.Inst.VideoReplayManager.State.Value;

    [Fact]
    public void Who_wins_can_save_and_share_how_he_did_it_also_after_a_failure()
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
    public void The_second_win_shows_the_second_win_and_no_pause()
    {
        using Play play = Play.Start(_host);
        Win(play, 0xFF2040C0);
        GameSystem first = GameSystem.inst;
        first.RestartLevel();
        play.Until(() => GameSystem.inst != first);
        VideoReplayDrawer panel = Win(play, 0xFF40C020, during: () =>
        {
            byte[] picture = _host.Picture!;
            play.Hold(Key.Escape, 0.1);
            _host.Picture = Picture(0xFF2040C0);
            play.Wait(1);
            _host.Picture = picture;
            play.Hold(Key.Escape, 0.1);
        });
        for (double end = Clock.RealNow + 7; Clock.RealNow < end; play.Frames(1))
            Assert.InRange(panel.PreviewImage.Texture!.Pixels[0] >> 8 & 0xFF, 0xB8u, 0xC8u);   // its green
    }

    [Fact]
    public void If_no_file_can_be_made_the_buttons_come_back()
    {
        using Play play = Play.Start(_host, "No video");
        VideoReplayDrawer panel = Win(play, 0xFF2040C0);
        Array.Clear(_host.Picture!);   // each picture of the recording
        panel.SaveButton.Click();
        Assert.True(panel.BusyIndicator.Active);
        play.Until(() => !panel.BusyIndicator.Active && State == VideoReplayState.ReadyForConcatenation);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_asks_for_a_file_and_goes_on_or_closes_the_game_finds_it_among_his_videos(bool closes)
    {
        using Play play = Play.Start(_host);
        Win(play, 0xFF2040C0).SaveButton.Click();
        (closes ? App.BeforeQuit() : Game.LoadMenu()).Forget();
        play.Until(() => Game.IsMenu != closes && Directory.Exists($"{Files.Data}/Videos") && Directory.GetFiles($"{Files.Data}/Videos", "*.webp") is [_]);
    }

    [Fact]
    public void A_machine_that_was_busy_for_a_while_films_again_by_itself()
    {
        using Play play = Play.Start(_host);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        string films = "";
        for (int level = 1; level <= 15; level++)
        {
            Game.Inst.VideoReplayManager.Reset();
            Game.Inst.VideoReplayManager.StartRecording();
            films += State == VideoReplayState.Recording ? "x" : "-";
            play.Wait(8);   // in which no picture comes out
        }
        Assert.Equal("xxx----------x-", films);
    }

    VideoReplayDrawer Win(Play play, uint color, Action? during = null)
    {
        _host.Picture = Picture(color);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        GameSystem.inst.StartGameplay();
        play.Wait(1);
        during?.Invoke();
        play.Wait(1);
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        VideoReplayDrawer? panel = null;
        play.Until(() => (panel = Scenes.First<WinScreen_Default>()?.VideoReplayDrawer) is { RootGroup.Active: true });
        play.Wait(0.5);   // a button that has just come hears nothing yet
        return panel!;
    }

    static byte[] Picture(uint color)
    {
        var picture = new Texture(64, 36);
        Array.Fill(picture.Pixels, color);
        return picture.EncodeJpeg();
    }
}
