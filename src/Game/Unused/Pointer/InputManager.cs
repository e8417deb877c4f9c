namespace Mirevale.Unused.Pointer;

/// <summary>Forwards input for running and jumping, and converts between pixels and UI units.</summary>
public class InputManager : SinglentonComponent<InputManager>
{
    public event Action<JumpEventParams>? OnJumpInputEvent;
    public event Action<RunStartEventParams>? OnRunStartInputEvent;
    public event Action<JumpEventParams>? OnRunJumpInputEvent;

    public bool PointerIsOverUIElement => Input.Pointer.IsOverUi;

    static float PixelsPerUnit => ScreenManager.inst.GetInChildren<Canvas>()!.Factor;

    public Vector2 GetCanvasPositionFromScreenPosition(Vector2 screenPos) => screenPos / PixelsPerUnit;

    public Vector2 GetScreenPositionFromCanvasPosition(Vector2 canvasPosition) => canvasPosition * PixelsPerUnit;

    public void TriggerJumpInputEvent(JumpEventParams jump) => OnJumpInputEvent?.Invoke(jump);

    public void TriggerRunStartInputEvent(RunStartEventParams run) => OnRunStartInputEvent?.Invoke(run);

    public void TriggerRunJumpInputEvent(JumpEventParams jump) => OnRunJumpInputEvent?.Invoke(jump);
}
