namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>One of a row of which one is chosen. Its look is its own.</summary>
public abstract class SelectableButtonBase : Component
{
    /// <summary>Never changes on one that can't be chosen.</summary>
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

    /// <summary>One that can't looks as if it were.</summary>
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
