using Mirevale.Equipment.Gadgets.Hook;

namespace Mirevale.Hud.Gadgets;

/// <summary>The controls for hanging from the hook: swinging, reeling the rope in and out, and letting go.</summary>
public class GadgetScreen_Hook : ControlScreen
{
    public MButton RotateLeftButton;
    public MButton RotateRightButton;
    public MButton hookShortenButton;
    public MButton hookStretchButton;
    public MButton UngrabButton;

    HookController _hook;

    public void Setup(HookController hook) => _hook = hook;

    public override void Init()
    {
        base.Init();
        UngrabButton.OnClickEvent += _hook.Stick.Ungrab;
    }

    public override void Tick()
    {
        int swingDirection = GetDirection(RotateLeftButton, RotateRightButton);
        int reelDirection = GetDirection(IsHeld(hookShortenButton, InputAction.Up), IsHeld(hookStretchButton, InputAction.Down));
        _hook.Stick.SetTorqueInput(swingDirection);
        _hook.ChangeHookLength(reelDirection);
        if (swingDirection != 0 || reelDirection != 0)
            _hook.EndCloseUp();
    }

    protected override void OnHide()
    {
        _hook.Stick.SetTorqueInput(0);
        _hook.ChangeHookLength(0);
        _hook.EndCloseUp();
    }
}
