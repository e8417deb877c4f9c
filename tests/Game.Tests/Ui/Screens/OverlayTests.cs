using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Tests.Ui.Screens;

/// <summary>Notices and the options popup.</summary>
public class OverlayTests
{
    [Fact]
    public void Notices_can_all_be_read_and_fade_even_in_a_pause()
    {
        using Play play = Menu.Open();
        Clock.Pause(this);
        foreach (string text in (string[])["Twice", "Once", "Twice"])
            UINotificationManager.inst.Create(text, Color.White, "Default");
        play.Wait(1);

        List<UINotification> notices = [];
        Scenes.All(notices);
        Assert.Equal([("Once", 222, 1), ("Twice", 150, 1)], notices.Select(notice => (notice.Text.Text, notice.RootT.Shift.Y, notice.CanvasGroup.Alpha)));
        Assert.Equal(Palette.Ink, notices[0].Text.Color);

        play.Wait(2.5);
        Assert.All(notices, notice => Assert.Equal(0, notice.CanvasGroup.Alpha));
    }

    /// <summary>The last case has more options than there is room for below the point.</summary>
    [Theory]
    [InlineData(900, 500, 2, 620, 340)]
    [InlineData(100, 100, 2, 100, 100)]
    [InlineData(100, 400, 7, 100, 0)]
    public void The_popup_lies_beside_its_point_and_inside_the_window(float x, float y, int options, float left, float bottom)
    {
        using Play play = Menu.Open();
        OptionsPopupManager.inst.Draw(new(x, y), [.. Enumerable.Range(0, options).Select(i => new PopupOption { Text = $"{i}" })]);

        Span<Vector2> corners = stackalloc Vector2[4];
        OptionsPopupManager.inst.FindChild("root/popup")!.Get<UiRect>()!.Corners(corners);
        Assert.Equal(new(left, bottom), Vector2.Round(corners[0]));
    }

    [Fact]
    public void The_popup_closes_after_an_option_unless_that_keeps_it_open_and_can_come_back_while_it_fades()
    {
        using Play play = Menu.Open();
        string done = "";
        List<PopupOption> options = [new() { Text = "Stay", CloseOnClick = false, OnClick = () => done += "s" }, new() { Text = "Go", OnClick = () => done += "g" }];

        for (int i = 0; i < 2; i++)
        {
            OptionsPopupManager.inst.Draw(new(100, 100), options);
            play.Wait(0.3);
            play.Tap("Stay");
            play.Tap("Go");
        }
        play.Wait(0.3);

        Assert.Equal("sgsg", done);
        Assert.Throws<PlayFailedException>(() => play.Tap("Go"));
    }
}
