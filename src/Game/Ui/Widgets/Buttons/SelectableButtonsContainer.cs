namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Buttons of which one is chosen, at first the first.</summary>
public class SelectableButtonsContainer : Component
{
    /// <summary>With the one that is chosen now, and the place of the former.</summary>
    public event Action<SelectableButton, int>? OnButtonSelected;

    public List<SelectableButton> Buttons { get; private set; } = [];
    public int CurrentButtonIndex { get; private set; }
    public SelectableButton CurrentButton => Buttons[CurrentButtonIndex];

    public void SetButtons(List<SelectableButton> buttons)
    {
        Buttons = buttons;
        foreach ((int i, SelectableButton button) in buttons.Index())
            button.Get<IButton>()!.OnClickSubscribe(() => Select(i));
        Choose(0);
    }

    public void Select(int index)
    {
        if (index == CurrentButtonIndex)
            return;
        Buttons[CurrentButtonIndex].IsSelected = false;
        Choose(index);
    }

    void Choose(int index)
    {
        int previous = CurrentButtonIndex;
        CurrentButtonIndex = index;
        Buttons[index].IsSelected = true;
        OnButtonSelected?.Invoke(Buttons[index], previous);
    }
}
