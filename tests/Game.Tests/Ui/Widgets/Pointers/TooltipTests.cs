using Korvo.Stats;
using Mirevale.Menus.Main;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;
using Mirevale.Ui.Widgets.Pointers;

namespace Mirevale.Tests.Ui.Widgets.Pointers;

public class TooltipTests
{
    /// <summary>Tests a button in the corner of the window and one between other buttons.</summary>
    [Theory]
    [InlineData("Settings")]
    [InlineData("Missions")]
    public void Tooltips_do_not_cover_buttons(string name)
    {
        using Play play = Menu.Open();
        StatManager.Instance.AddStat(EStat.LevelComplete, 3);   // unlocks all menu buttons
        MainMenuCanvas.inst!.Draw();
        play.Wait(1);
        var buttons = new List<MButton>();
        Scenes.All(buttons);
        play.Finger(0, TouchPhase.Moved, GetArea(buttons.Find(button => button.Object.Name == name)!.Root).Center);
        play.Wait(0.6);
        Assert.True(TooltipPopup.inst.Object.ActiveInScene);
        Box tip = GetArea(TooltipPopup.inst.Get<UiRect>()!);
        Assert.DoesNotContain(buttons, button => GetArea(button.Root).Overlaps(tip));
    }

    static Box GetArea(UiRect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetCorners(corners);
        return Box.Around(corners);
    }
}
