namespace Mirevale.Core.Pointer;

/// <summary>Answers questions about touches and about what lies under a point of the screen. Points are in pixels.</summary>
public class MInput : Component
{
    const float VerySmallDistance = 0.01f;

    static readonly List<UiHit> RaycastResults = [];

    public static MInput inst;

    public UISimulatedInput SimulatedInput;

    /// <summary>On a computer a touch counts as a mouse.</summary>
    public static InputType inputType => InputType.KeyboardMouse;

    public void Init()
    {
        inst = this;
        SimulatedInput.Init();
    }

    public void Tick() => SimulatedInput.Tick();

    /// <summary>While it is off, the interface hears of no pointer.</summary>
    public void EnableEventSystem(bool enable) => UiInput.Enabled = enable;

    public static bool GetTouchByFingerId(int fingerID, out Touch touch)
    {
        touch = default;
        foreach (Touch one in Input.Touches)
            if (one.Finger == fingerID)
            {
                touch = one;
                return true;
            }
        return false;
    }

    /// <summary>The earlier of two that are equally near.</summary>
    public static bool GetTouchClosestToPosition(Vector2 position, out Touch touch)
    {
        touch = default;
        float closest = float.PositiveInfinity;
        foreach (Touch one in Input.Touches)
            if (Vector2.Distance(one.Position, position) is var distance && distance < closest)
                (touch, closest) = (one, distance);
        return closest < float.PositiveInfinity;
    }

    public static bool IsPointerOverUIObject() => IsPointerOverUIObject(Input.Pointer.Position);

    public static bool IsPointerOverUIObject(Vector2 position) => RaycastAll(position).Count > 0;

    /// <summary>Everything of the interface at this point, the frontmost first. Valid until the next question.</summary>
    public static IReadOnlyList<UiHit> RaycastAll(Vector2 position)
    {
        UiInput.HitsAt(position, RaycastResults);
        return RaycastResults;
    }

    /// <summary>1 is the whole smaller side of the screen.</summary>
    public static float ScreenDistanceInPercentOfMinDimension(Vector2 a, Vector2 b) =>
        Vector2.Distance(a, b) / Math.Min(App.Size.X, App.Size.Y);

    /// <summary>So small that a drag over it is a tap.</summary>
    public static bool IsVerySmallScreenDistance(Vector2 start, Vector2 end) =>
        ScreenDistanceInPercentOfMinDimension(start, end) < VerySmallDistance;
}
