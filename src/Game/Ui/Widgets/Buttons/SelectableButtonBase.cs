namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>A button in a group where only one can be selected. Derived classes determine how it looks.</summary>
public abstract class SelectableButtonBase : Component
{
    /// <summary>Whether the button is selected. Can't be changed if <see cref="CanBeSelected"/> is false.</summary>
    public bool IsSelected
    {
        get;
        set
        {
            if (!CanBeSelected)
                return;
            field = value;
            SetSelectedState();
        }
    }

    /// <summary>Whether players can select the button. If not, it always looks selected.</summary>
    public bool CanBeSelected
    {
        get;
        set
        {
            field = value;
            if (!value)
                Select();
        }
    } = true;

    public void SetSelectedState()
    {
        if (IsSelected)
            Select();
        else
            UnSelect();
    }

    protected abstract void Select();
    protected abstract void UnSelect();

    protected override void OnCreated() => SetSelectedState();
}
