using Mirevale.Gameplay.Cameras;

namespace Mirevale.DevTools.Sandbox;

/// <summary>Opens behind G, on ground of its own, to arrange with the mouse what lies in files.</summary>
public abstract class ArenaEditor : Component
{
    static readonly CameraStateTransition InstantTransition = new() { time = 0 };

    TestArena? _arena;

    /// <summary>PageUp and PageDown go round. False if neither is pressed.</summary>
    internal static bool TurnPage(ref int index, int count)
    {
        int step = Input.Pressed(Key.PageDown) ? 1 : Input.Pressed(Key.PageUp) ? -1 : 0;
        index = (index + step + count) % count;
        return step != 0;
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.G))
            SetOpen(_arena == null);
        if (_arena != null)
            UpdateEditor();
    }

    protected override void OnDisabled() => SetOpen(false);

    /// <summary>Lays out what was shown last, and says where the camera looks.</summary>
    protected abstract CameraState Open();

    /// <summary>In every frame while it is open.</summary>
    protected abstract void UpdateEditor();

    /// <summary>In place of all that lay on it.</summary>
    private protected TestArena ResetArena()
    {
        _arena?.Dispose();
        return _arena = new();
    }

    protected virtual void SetOpen(bool open)
    {
        if (open)
        {
            CameraFollow.inst!.SetCameraState(Open(), InstantTransition);
            return;
        }
        if (_arena != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ReturnFromCameraState(InstantTransition);
        _arena?.Dispose();
        _arena = null;
    }
}
