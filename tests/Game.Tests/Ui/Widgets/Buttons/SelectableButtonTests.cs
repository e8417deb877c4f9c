using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Ui.Widgets.Buttons;

public class SelectableButtonTests
{
    [Fact]
    public void Only_one_button_is_selected()
    {
        using Play play = Menu.Open();
        var container = Scenes.Active.Add(new SceneObject("row")).Add(new SelectableButtonsContainer());
        List<SelectableButton> buttons = [Add(container), Add(container), Add(container)];
        var events = new List<(int, int)>();
        container.OnButtonSelected += (button, previous) => events.Add((buttons.IndexOf(button), previous));
        container.SetButtons([.. buttons]);
        play.Wait(0.5);   // new buttons ignore clicks for a moment
        foreach (int i in new[] { 2, 2, 1 })
            buttons[i].Get<MButton>()!.Click();
        buttons[0].CanBeSelected = false;
        buttons[0].Get<MButton>()!.Click();
        Assert.Equal([(0, 0), (2, 0), (1, 2)], events);
        Assert.Equal([1, 1, 0], buttons.Select(static button => button.CanvasGroup.Alpha));

        container.SetButtons([]);
        Assert.Equal(3, events.Count);
        Assert.DoesNotContain(buttons, static button => button.Exists());
    }

    static SelectableButton Add(SelectableButtonsContainer container)
    {
        var button = new SelectableButton { CanvasGroup = new() };
        container.Object.Add(UiKit.CardButton(button, new SceneObject("look") { button.CanvasGroup }).Object);
        return button;
    }
}
