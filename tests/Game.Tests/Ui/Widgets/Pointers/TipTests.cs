using Korvo.Stats;
using Mirevale.Menus.Main;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;
using Mirevale.Ui.Widgets.Pointers;

namespace Mirevale.Tests.Ui.Widgets.Pointers;

public class TipTests
{
    /// <summary>One lies in the corner of the window with others below it, one between others.</summary>
    [Theory]
    [InlineData("Settings")]
    [InlineData("Missions")]
    public void It_covers_no_button(string name)
    {
        using Play play = Menu.Open();
        StatManager.Instance.AddStat(EStat.LevelComplete, 3);   // then the menu has all
        MainMenuCanvas.inst!.Draw();
        play.Wait(1);
        var buttons = new List<MButton>();
        Scenes.All(buttons);
        play.Finger(0, TouchPhase.Moved, Seen(buttons.Find(button => button.Object.Name == name)!.Root).Center);
        play.Wait(0.6);
        Assert.True(TooltipPopup.inst.Object.ActiveInScene);
        Box tip = Seen(TooltipPopup.inst.Get<UiRect>()!);
        Assert.DoesNotContain(buttons, button => Seen(button.Root).Overlaps(tip));
    }

    static Box Seen(UiRect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.Corners(corners);
        return Box.Around(corners);
    }
}
