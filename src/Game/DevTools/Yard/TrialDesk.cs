using Mirevale.Gameplay.View;

namespace Mirevale.DevTools.Yard;

/// <summary>Opens behind G, on ground of its own, to arrange with the mouse what lies in files.</summary>
public abstract class TrialDesk : Component
{
    static readonly CameraStateTransition AtOnce = new() { time = 0 };

    Trial? _trial;

    /// <summary>PageUp and PageDown go round. False if neither is pressed.</summary>
    internal static bool Leaf(ref int shown, int count)
    {
        int way = Input.Pressed(Key.PageDown) ? 1 : Input.Pressed(Key.PageUp) ? -1 : 0;
        shown = (shown + way + count) % count;
        return way != 0;
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.G))
            Switch(_trial == null);
        if (_trial != null)
            Work();
    }

    protected override void OnDisabled() => Switch(false);

    /// <summary>Lays out what was shown last, and says where the camera looks.</summary>
    protected abstract CameraState Open();

    /// <summary>In every frame while it is open.</summary>
    protected abstract void Work();

    /// <summary>In place of all that lay on it.</summary>
    private protected Trial Clear()
    {
        _trial?.Dispose();
        return _trial = new();
    }

    protected virtual void Switch(bool open)
    {
        if (open)
        {
            CameraFollow.inst!.SetCameraState(Open(), AtOnce);
            return;
        }
        if (_trial != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ReturnFromCameraState(AtOnce);
        _trial?.Dispose();
        _trial = null;
    }
}
