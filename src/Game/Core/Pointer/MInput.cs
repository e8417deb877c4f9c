namespace Mirevale.Core.Pointer;

/// <summary>Finds touches and UI elements by their screen position, in pixels.</summary>
public class MInput : Component
{
    const float VerySmallDistance = 0.01f;   // fraction of the screen's shorter side

    static readonly List<UiHit> RaycastResults = [];

    public static MInput inst;
    public UISimulatedInput SimulatedInput;

    /// <summary>Always keyboard and mouse, even on a desktop with a touchscreen.</summary>
    public static InputType inputType => InputType.KeyboardMouse;

    public void Init()
    {
        inst = this;
        SimulatedInput.Init();
    }

    public void Tick() => SimulatedInput.Tick();

    /// <summary>Turns the UI's pointer events on or off.</summary>
    public void EnableEventSystem(bool enable) => UiInput.Enabled = enable;

    public static bool GetTouchByFingerId(int fingerID, out Touch touch)
    {
        touch = default;
        foreach (Touch candidate in Input.Touches)
            if (candidate.Finger == fingerID)
            {
                touch = candidate;
                return true;
            }
        return false;
    }

    /// <summary>Finds the touch closest to a position. Returns false if there are no touches.</summary>
    public static bool GetTouchClosestToPosition(Vector2 position, out Touch touch)
    {
        touch = default;
        float closest = float.PositiveInfinity;
        foreach (Touch candidate in Input.Touches)
            if (Vector2.Distance(candidate.Position, position) is var distance && distance < closest)
                (touch, closest) = (candidate, distance);
        return closest < float.PositiveInfinity;
    }

    public static bool IsPointerOverUIObject() => IsPointerOverUIObject(Input.Pointer.Position);

    public static bool IsPointerOverUIObject(Vector2 position) => RaycastAll(position).Count > 0;

    /// <summary>Finds all UI elements at a position, from front to back. The list is only valid until the next call.</summary>
    public static IReadOnlyList<UiHit> RaycastAll(Vector2 position)
    {
        UiInput.FindHits(position, RaycastResults);
        return RaycastResults;
    }

    /// <summary>Returns the distance between two points as a fraction of the screen's shorter side.</summary>
    public static float ScreenDistanceInPercentOfMinDimension(Vector2 a, Vector2 b) =>
        Vector2.Distance(a, b) / Math.Min(App.Size.X, App.Size.Y);

    /// <summary>Returns whether a drag is short enough to count as a tap.</summary>
    public static bool IsVerySmallScreenDistance(Vector2 start, Vector2 end) =>
        ScreenDistanceInPercentOfMinDimension(start, end) < VerySmallDistance;
}
