using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Tests.Ui.Screens;

/// <summary>Tests notifications and context menus.</summary>
public class OverlayTests
{
    [Fact]
    public void Notifications_do_not_overlap_and_fade_even_during_pauses()
    {
        using Play play = Menu.Open();
        Clock.Pause(this);
        foreach (string text in (string[])["Twice", "Once", "Twice"])
            UINotificationManager.inst.Create(text, Color.White, "Default");
        play.Wait(1);

        List<UINotification> notifications = [];
        Scenes.All(notifications);
        Assert.Equal([("Once", 222, 1), ("Twice", 150, 1)], notifications.Select(notification => (notification.Text.Text, notification.RootT.Shift.Y, notification.CanvasGroup.Alpha)));
        Assert.Equal(Palette.Ink, notifications[0].Text.Color);

        play.Wait(2.5);
        Assert.All(notifications, notification => Assert.Equal(0, notification.CanvasGroup.Alpha));
    }

    /// <summary>In the last case, there isn't enough room for all options below the point.</summary>
    [Theory]
    [InlineData(900, 500, 2, 620, 340)]
    [InlineData(100, 100, 2, 100, 100)]
    [InlineData(100, 400, 7, 100, 0)]
    public void Context_menus_open_next_to_the_given_point_and_inside_the_window(float x, float y, int options, float left, float bottom)
    {
        using Play play = Menu.Open();
        OptionsPopupManager.inst.Draw(new(x, y), [.. Enumerable.Range(0, options).Select(i => new PopupOption { Text = $"{i}" })]);

        Span<Vector2> corners = stackalloc Vector2[4];
        OptionsPopupManager.inst.FindChild("root/popup")!.Get<UiRect>()!.GetCorners(corners);
        Assert.Equal(new(left, bottom), Vector2.Round(corners[0]));
    }

    [Fact]
    public void Context_menus_close_after_a_click_and_can_be_reopened_immediately()
    {
        using Play play = Menu.Open();
        string clicks = "";
        List<PopupOption> options = [new() { Text = "Stay", CloseOnClick = false, OnClick = () => clicks += "s" }, new() { Text = "Go", OnClick = () => clicks += "g" }];

        for (int i = 0; i < 2; i++)
        {
            OptionsPopupManager.inst.Draw(new(100, 100), options);
            play.Wait(0.3);
            play.Tap("Stay");
            play.Tap("Go");
        }
        play.Wait(0.3);

        Assert.Equal("sgsg", clicks);
        Assert.Throws<PlayFailedException>(() => play.Tap("Go"));
    }
}
