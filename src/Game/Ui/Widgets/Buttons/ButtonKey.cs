namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Lets a key press a button, unless the button is hidden, disabled or covered by a screen.</summary>
public class ButtonKey : Component
{
    public MButton Button;
    public InputAction Action;

    bool _isHeld;

    /// <summary>Whether pressing the key has an effect. Stays true while the key is held.</summary>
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

    /// <summary>Releases the button without clicking it.</summary>
    void CancelPress()
    {
        if (_isHeld)
            Button.IsPressed.Value = _isHeld = false;
    }
}
