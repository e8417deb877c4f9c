namespace Mirevale.Menus.Campaign.View;

/// <summary>A line along a spline. The part the player has walked is dashed. The rest is dotted, or dashed in another colour while the player can choose this path.</summary>
public class DottedLine : Component
{
    public float DashSpace = 0.39f, DashLength = 0.29f;   // metres
    public int CurvePositionsCountPerMeter = 5;

    public Color Color = new(0.5f, 0.5f, 0.5f),   // of the part still ahead
        ColorMask = new(1, 0, 0);   // of the part the player has walked

    /// <summary>Whether to draw dots along the part still ahead. They aren't needed where the background already shows the path, e.g. as a bridge.</summary>
    public bool HasDots = true;
    public LineVisual Line;
    public SplineComponent Spline;

    float _openFraction;

    /// <summary>Marks the line as walked up to a fraction of its length.</summary>
    public void Set(float fraction) => SetShaderValue("_Mask", Math.Clamp(fraction, 0, 1) * (Spline.GetLength() + 2 * Line.Width) - Line.Width);

    public void SetColor(Color color)
    {
        Color = color;
        Line.Values!.Set("_Color", color);
    }

    public void SetOpen(bool open, float seconds)
    {
        Tween.Stop(this);
        Tween.Value(this, _openFraction, open ? 1 : 0, seconds, fraction => SetShaderValue("_Open", (_openFraction = fraction) * Spline.GetLength())).InRealTime();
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
        SetShaderValue("_DashSpace", DashSpace);
        SetShaderValue("_DashLength", DashLength);
        SetShaderValue("_Length", Spline.GetLength());
        SetShaderValue("_Width", Line.Width);
        SetShaderValue("_Dots", HasDots ? 1 : 0);
        Line.Values.Set("_Color", Color);
        Line.Values.Set("_ColorMask", ColorMask);
    }

    void SetShaderValue(string name, float value) => Line.Values!.Set(name, value);
}
