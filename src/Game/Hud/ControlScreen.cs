namespace Mirevale.Hud;

/// <summary>What the player holds in his hands in one situation: the buttons of a stage, of a weapon, of the free flight. Of all that are open only the top one is seen and works.</summary>
public abstract class ControlScreen : Component
{
    public UiRect Root;

    /// <summary>A and D steer like the arrows, unless this screen needs them for something else.</summary>
    protected virtual bool CanSteerWithLetterKeys => true;

    /// <summary>Once, after it was set up and before it is first shown.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Every frame in which it lies on top and the game isn't paused.</summary>
    public virtual void Tick()
    {
    }

    /// <summary>Just before it is destroyed.</summary>
    public virtual void Dispose()
    {
    }

    /// <summary>Where two buttons or the keys for them want to go: −1 is left, 1 is right, which wins.</summary>
    protected int GetDirection(MButton left, MButton right) => GetDirection(IsHeld(left, InputAction.Left), IsHeld(right, InputAction.Right));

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
