using Mirevale.Gameplay.Controls;

namespace Mirevale.Hud.Stages;

/// <summary>Lets the key for shooting press a stage's large button: one mouse can't hold two buttons at a time.</summary>
public class ShootKey : Component
{
    public MButton Button;

    bool _isHeld;

    protected override void OnFrame()
    {
        if (Clock.IsHeld || !App.HasFocus)
            LetGo();
        else if (InputSystem.GetKeyDown(InputAction.Shoot))
            Button.IsPressed.Value = _isHeld = Button.IsEnabled;
        else if (_isHeld && InputSystem.GetKeyUp(InputAction.Shoot))
        {
            _isHeld = false;
            Button.Click();
        }
    }

    protected override void OnDisabled() => LetGo();

    void LetGo()
    {
        if (_isHeld)
            Button.IsPressed.Value = _isHeld = false;
    }
}
