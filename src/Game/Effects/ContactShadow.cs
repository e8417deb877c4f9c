namespace Mirevale.Effects;

/// <summary>Casts a soft shadow on the ground below its object, so the object doesn't seem to float.</summary>
[Order(int.MaxValue - 1)]   // ray casts update the solver, so they have to come last in each step, or figures would jump differently
public class ContactShadow : Component
{
    public const int DefaultOrder = -47;   // between the ground and the figures

    const int PointCount = 6;
    const float Width = 1.4f;   // relative to the object's width
    const float MaxOpacity = 0.65f;   // on contact
    const float MaxHeight = 2.5f;   // metres above the ground at which the shadow disappears
    const float MinMovement = 0.05f;   // metres; saves ray casts while the object rests

    static readonly LayerSet GroundLayers = Layers.CreateSet("ground"), SolidLayers = Layers.CreateSet("ground", "Default", "grabable");

    readonly Vector2[] _points = new Vector2[PointCount];   // on the ground, from left to right
    readonly float[] _opacities = new float[PointCount];
    Box _bounds;   // of the object when the shadow was cast

    public int Order = DefaultOrder;
    public Func<Box> GetBounds;
    public Func<bool> IsShown = static () => true;

    /// <summary>The points on the ground where the shadow is visible.</summary>
    internal IEnumerable<Vector2> VisiblePoints => _points.Where((_, i) => _opacities[i] > 0);

    protected override void OnStarted() => Enabled = !Game.IsMapEditor;   // there, players can move the ground away below objects

    protected override void OnFixedStep() => Follow();

    protected override void OnLateFrame()
    {
        if (Clock.IsPaused)
            Follow();   // there are no steps, but objects can return to their places
        if (_opacities.AsSpan().ContainsAnyExcept(0))
            Draw(GetBounds().Center.X - _bounds.Center.X);
    }

    /// <summary>Casts the shadow again if the object has moved.</summary>
    void Follow()
    {
        Box bounds = IsShown() ? GetBounds() : default;
        if (!Camera.IsInView(bounds))
            bounds = default;
        if (Vector2.Distance(bounds.Low, _bounds.Low) + Vector2.Distance(bounds.High, _bounds.High) < MinMovement)
            return;
        _bounds = bounds;
        Array.Clear(_opacities);
        if (bounds != default)
            Cast();
    }

    /// <summary>Finds the ground below the object, and fades the shadow out towards its ends, steps and ledges.</summary>
    void Cast()
    {
        if (Physics.Raycast(_bounds.Center, -Vector2.UnitY, _bounds.Size.Y / 2 + MaxHeight, SolidLayers, out RayHit below) && !GroundLayers.Has(below.Collider.Object.Layer))
            return;   // on top of another object, not on the ground
        float startHeight = MathF.Min(_bounds.Size.X, _bounds.Size.Y);   // enough for slopes of up to 45°
        float spacing = Width * _bounds.Size.X / (PointCount - 1);
        bool wasConnected = false;
        for (int i = 0; i < PointCount; i++)
        {
            var start = new Vector2(_bounds.Center.X + spacing * (i - (PointCount - 1) / 2f), _bounds.Low.Y + startHeight);
            _points[i] = Physics.Raycast(start, -Vector2.UnitY, startHeight + MaxHeight, GroundLayers, out RayHit hit) ? hit.Point : new(float.NaN);
            bool isConnected = i > 0 && MathF.Abs(Vector2.Dot(_points[i] - _points[i - 1], hit.Normal)) < spacing / 2;   // false at steps, but not on slopes
            if (wasConnected && isConnected)
                _opacities[i - 1] = MaxOpacity * Math.Clamp(1 - (_bounds.Low.Y - _points[i - 1].Y) / MaxHeight, 0, 1);
            wasConnected = isConnected;
        }
    }

    /// <summary>Draws the shadow, moved along the ground by how far the object has moved since the shadow was cast.</summary>
    void Draw(float distance)
    {
        for (int i = 1; i < PointCount; i++)
        {
            if (_opacities[i - 1] + _opacities[i] == 0)
                continue;
            Vector2 offset = (_points[i] - _points[i - 1]) * (distance / (_points[i].X - _points[i - 1].X));   // along the slope
            ShadowRenderer.instance.Add(Order, CreateEdge(i - 1), CreateEdge(i));

            ShadowRenderer.Edge CreateEdge(int i) => new(_points[i] + offset, i / (PointCount - 1f), _opacities[i]);
        }
    }
}
