using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Ui.Widgets.Buttons;

public class SelectableButtonTests
{
    [Fact]
    public void One_of_a_row_is_chosen_if_it_can_be()
    {
        using Play play = Menu.Open();
        var row = Scenes.Active.Add(new SceneObject("row")).Add(new SelectableButtonsContainer());
        List<SelectableButton> buttons = [Add(row), Add(row), Add(row)];
        var heard = new List<(int, int)>();
        row.OnButtonSelected += (button, former) => heard.Add((buttons.IndexOf(button), former));
        row.SetButtons([.. buttons]);
        play.Wait(0.5);   // what has just appeared can't be pressed yet
        foreach (int i in new[] { 2, 2, 1 })
            buttons[i].Get<MButton>()!.Click();
        buttons[0].CanBeSelected = false;
        buttons[0].Get<MButton>()!.Click();
        Assert.Equal([(0, 0), (2, 0), (1, 2)], heard);
        Assert.Equal([1, 1, 0], buttons.Select(static button => button.CanvasGroup.Alpha));

        row.SetButtons([]);
        Assert.Equal(3, heard.Count);
        Assert.DoesNotContain(buttons, static button => button.Exists());
    }

    static SelectableButton Add(SelectableButtonsContainer row)
    {
        var button = new SelectableButton { CanvasGroup = new() };
        row.Object.Add(UiKit.CardButton(button, new SceneObject("look") { button.CanvasGroup }).Object);
        return button;
    }
}
