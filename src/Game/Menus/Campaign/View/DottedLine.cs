namespace Mirevale.Menus.Campaign.View;

/// <summary>A line along a spline: dashes as far as it is walked, beyond that dots, or dashes of its own colour while it stands open.</summary>
public class DottedLine : Component
{
    public float DashSpace = 0.39f, DashLength = 0.29f;

    /// <summary>Points to a metre.</summary>
    public int CurvePositionsCountPerMeter = 5;

    /// <summary>Of what isn't walked yet, and of what is.</summary>
    public Color Color = new(0.5f, 0.5f, 0.5f), ColorMask = new(1, 0, 0);

    /// <summary>Whether the ground needs dots to show that a way is there.</summary>
    public bool HasDots = true;
    public LineVisual Line;
    public SplineComponent Spline;

    float _open;

    /// <summary>0 to 1.</summary>
    public void Set(float t) => Show("_Mask", Math.Clamp(t, 0, 1) * (Spline.GetLength() + 2 * Line.Width) - Line.Width);

    public void SetColor(Color color)
    {
        Color = color;
        Line.Values!.Set("_Color", color);
    }

    public void Open(bool open, float seconds)
    {
        Tween.Stop(this);
        Tween.Value(this, _open, open ? 1 : 0, seconds, share => Show("_Open", (_open = share) * Spline.GetLength())).InRealTime();
    }

    protected override void OnCreated()
    {
        ApplyPositions();
        ApplyProperties();
        Set(0);
    }

    void ApplyPositions()
    {
        int count = Math.Max(2, (int)MathF.Round(Spline.GetLength() * CurvePositionsCountPerMeter));
        Line.Points = [.. Enumerable.Range(0, count).Select(i => Spline.Spline.GetPoint(i / (count - 1f)))];
    }

    void ApplyProperties()
    {
        Line.Values = new();
        Show("_DashSpace", DashSpace);
        Show("_DashLength", DashLength);
        Show("_Length", Spline.GetLength());
        Show("_Width", Line.Width);
        Show("_Dots", HasDots ? 1 : 0);
        Line.Values.Set("_Color", Color);
        Line.Values.Set("_ColorMask", ColorMask);
    }

    void Show(string name, float value) => Line.Values!.Set(name, value);
}
