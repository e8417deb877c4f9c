using Mirevale.Gameplay.Cameras;

namespace Mirevale.DevTools.Sandbox;

/// <summary>Base class for editors in which developers arrange objects with the mouse and save them to content files. G opens the editor, in an arena of its own.</summary>
public abstract class ArenaEditor : Component
{
    static readonly CameraStateTransition InstantTransition = new() { time = 0 };

    TestArena? _arena;

    /// <summary>Switches to the next item with PageDown, or to the previous one with PageUp. Returns whether either key was pressed.</summary>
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

    /// <summary>Sets up the editor, and returns what the camera should show.</summary>
    protected abstract CameraState Open();

    /// <summary>Called every frame while the editor is open.</summary>
    protected abstract void UpdateEditor();

    /// <summary>Removes the arena and everything in it, and creates a new one.</summary>
    private protected TestArena ResetArena()
    {
        _arena?.Dispose();
        return _arena = new();
    }

    protected virtual void SetOpen(bool isOpen)
    {
        if (isOpen)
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
