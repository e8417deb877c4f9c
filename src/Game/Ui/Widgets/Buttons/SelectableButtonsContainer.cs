namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>A group of buttons of which exactly one is selected, initially the first.</summary>
public class SelectableButtonsContainer : Component
{
    /// <summary>Raised with the new button and the index of the previous one.</summary>
    public event Action<SelectableButton, int>? OnButtonSelected;

    public List<SelectableButton> Buttons { get; private set; } = [];
    public int CurrentButtonIndex { get; private set; }
    public SelectableButton CurrentButton => Buttons[CurrentButtonIndex];

    /// <summary>Replaces all buttons and selects the first.</summary>
    public void SetButtons(List<SelectableButton> buttons)
    {
        ClearButtons();
        if (buttons.Count == 0)
            return;
        Buttons = buttons;
        foreach ((int i, SelectableButton button) in buttons.Index())
            button.Get<IButton>()!.OnClickSubscribe(() => Select(i));
        CurrentButtonIndex = 0;
        SetCurrentButton(0);
    }

    public void ClearButtons()
    {
        foreach (SelectableButton button in Buttons)
            button.Object.Destroy();
        Buttons = [];
    }

    public void Select(int index)
    {
        if (index == CurrentButtonIndex || !Buttons[index].CanBeSelected)
            return;
        CurrentButton.IsSelected = false;
        SetCurrentButton(index);
    }

    void SetCurrentButton(int index)
    {
        int previousIndex = CurrentButtonIndex;
        CurrentButtonIndex = index;
        CurrentButton.IsSelected = true;
        OnButtonSelected?.Invoke(CurrentButton, previousIndex);
    }
}
