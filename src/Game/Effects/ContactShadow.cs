namespace Mirevale.Effects;

/// <summary>A soft shadow on the ground below a figure or vehicle, so it doesn't seem to float. Needs an object of its own, which the map editor leaves out of the bounds.</summary>
[Order(int.MaxValue)]   // ray casts update the solver, so they have to come last in each step, or figures would jump differently
public class ContactShadow : Component
{
    const float Thickness = 0.14f, MaxHeight = 2.5f;   // metres
    const float MaxStep = 0.4f;   // metres; the shadow ends at higher steps
    const float MaxSlope = 0.6f;   // height per length; on steeper ground, the shadow is too short
    const float Opacity = 0.5f;   // on contact

    static readonly LayerSet GroundLayers = Layers.CreateSet("ground");

    readonly LineVisual _line = new() { Enabled = false, InWorldSpace = true, Width = Thickness, Order = -47, Gradient = new() { Alphas = [(0, 0), (0.5f, 1), (1, 0)] } };   // between the ground and the figures
    Vector2[] _ground;
    float _center;   // where the figure or vehicle was in the last step

    public int SampleCount = 3;   // points where the height of the ground is measured; long vehicles need more
    public Func<Box> GetBounds;
    public Func<bool> IsShown = static () => true;

    protected override void OnCreated()
    {
        _ground = new Vector2[SampleCount];
        Object.Add(_line);
    }

    protected override void OnFixedStep() => _line.Enabled = IsShown() && FindGround();

    /// <summary>Places the shadow on the ground. Returns false if there is none close below, or out of view.</summary>
    bool FindGround()
    {
        Box bounds = GetBounds();
        if (!Camera.IsInView(bounds))
            return false;
        (int count, float height) = (0, MaxHeight);
        float start = MathF.Min(bounds.Size.Y, MaxStep + MaxSlope * bounds.Size.X);   // above the upper end of a slope
        for (int i = 0; i < SampleCount; i++)
        {
            var origin = new Vector2(float.Lerp(bounds.Low.X, bounds.High.X, i / (SampleCount - 1f)), bounds.Low.Y + start);
            if (!Physics.Raycast(origin, -Vector2.UnitY, MaxHeight + start, GroundLayers, out RayHit hit))
                continue;
            float step = count == 0 ? 0 : hit.Point.Y - _ground[count - 1].Y;
            if (step < -MaxStep)
                continue;
            if (step > MaxStep)
                count = 0;   // the shadow is on the upper side of the step
            height = Math.Clamp(hit.Distance - start, 0, height);
            _ground[count++] = hit.Point - new Vector2(0, 0.03f);
        }
        if (count < 2)
            return false;
        if (_line.Points.Length != count)
            _line.Points = new Vector2[count];
        _line.Color = Palette.Ink.Faded(Opacity * (1 - height / MaxHeight));
        _center = bounds.Center.X;
        return true;
    }

    protected override void OnLateFrame()
    {
        if (!_line.Enabled)
            return;
        float distance = GetBounds().Center.X - _center;   // there can be several frames between two steps
        Vector2 length = _ground[_line.Points.Length - 1] - _ground[0];
        var offset = new Vector2(distance, distance * length.Y / length.X);   // along the slope
        for (int i = 0; i < _line.Points.Length; i++)
            _line.Points[i] = _ground[i] + offset;
    }
}
