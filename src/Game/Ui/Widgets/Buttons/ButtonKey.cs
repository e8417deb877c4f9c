namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Lets a key press a button, whenever the pointer could: not while it is hidden, greyed out or covered by a screen.</summary>
public class ButtonKey : Component
{
    public MButton Button;
    public InputAction Action;

    bool _isHeld;

    /// <summary>A press does something now, or is doing it.</summary>
    internal bool CanPress => _isHeld || Button.CanBePressed();

    protected override void OnFrame()
    {
        if (!_isHeld)
        {
            if (InputSystem.GetKeyDown(Action) && Button.CanBePressed())
                Button.IsPressed.Value = _isHeld = true;
        }
        else if (!App.HasFocus || !Button.CanBePressed())
            CancelPress();
        else if (InputSystem.GetKeyUp(Action))
        {
            _isHeld = false;
            Button.Click();
        }
    }

    protected override void OnDisabled() => CancelPress();

    /// <summary>Without a click.</summary>
    void CancelPress()
    {
        if (_isHeld)
            Button.IsPressed.Value = _isHeld = false;
    }
}
