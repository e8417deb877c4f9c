namespace Mirevale.Hud;

/// <summary>A set of on-screen controls, e.g. for a stage or a weapon. Only the screen on top of the stack is visible and active.</summary>
public abstract class ControlScreen : Component
{
    public UiRect Root;

    bool _isAimedLeft;

    /// <summary>Whether A and D work like the left and right arrow keys. False for screens that use A and D for something else.</summary>
    protected virtual bool CanSteerWithLetterKeys => true;

    /// <summary>Called once after setup, before the screen is first shown.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Called every frame while this is the top screen and the game isn't paused.</summary>
    public virtual void Tick()
    {
    }

    /// <summary>Called just before the screen is destroyed.</summary>
    public virtual void Dispose()
    {
    }

    /// <summary>Returns which of two buttons (or their keys) is held: −1 for left, 1 for right, 0 for neither. If both are held, right wins.</summary>
    protected int GetDirection(MButton left, MButton right) => GetDirection(IsHeld(left, InputAction.Left), IsHeld(right, InputAction.Right));

    /// <summary>Like the overload without an angle, but for an aim that points at `angle`, in degrees. The Up and Down keys or W and S raise and lower it, whichever way it points.</summary>
    protected int GetDirection(MButton left, MButton right, float angle)
    {
        (bool turnsLeft, bool turnsRight) = ReadTurn(left, right, angle);
        return GetDirection(turnsLeft, turnsRight);
    }

    /// <summary>Returns whether the player holds a button or key that turns the aim counter-clockwise, and one that turns it clockwise.</summary>
    protected (bool Left, bool Right) ReadTurn(MButton left, MButton right, float angle)
    {
        bool isRaised = InputSystem.GetKey(InputAction.Up) || InputSystem.GetKey(InputAction.AimUp), isLowered = InputSystem.GetKey(InputAction.Down) || InputSystem.GetKey(InputAction.AimDown);
        if (!isRaised && !isLowered)
            _isAimedLeft = MathF.Cos(float.DegreesToRadians(angle)) < 0;   // not while a key is held, or the aim would get stuck when it points straight up
        return (IsHeld(left, InputAction.Left) || (_isAimedLeft ? isLowered : isRaised) && UISimulatedInput.Allows(left),
            IsHeld(right, InputAction.Right) || (_isAimedLeft ? isRaised : isLowered) && UISimulatedInput.Allows(right));
    }

    protected static int GetDirection(bool left, bool right) => right ? 1 : left ? -1 : 0;

    protected bool IsHeld(MButton button, InputAction key) => button.IsPressed.Value || IsHeld(key) && UISimulatedInput.Allows(button);

    protected bool IsHeld(InputAction key) => InputSystem.GetKey(key) || CanSteerWithLetterKeys && InputSystem.GetKey(GetLetterKey(key));

    internal void Show(bool show)
    {
        Root.Object.Active = show;
        if (show)
            OnShow();
        else
            OnHide();
    }

    protected virtual void OnShow()
    {
    }

    protected virtual void OnHide()
    {
    }

    static InputAction GetLetterKey(InputAction key) => key switch
    {
        InputAction.Left => InputAction.TurnLeft,
        InputAction.Right => InputAction.TurnRight,
        _ => key,
    };
}
