using Korvo.Audio;
using Korvo.Physics;
using Mirevale.Stick.Damage;

namespace Korvo.Ropes;

/// <summary>A rope between its anchors. It swings by itself and weighs nothing; hands take hold of it, and shots wear it down.</summary>
[Order(AfterPoses)]
public partial class VerletRope : MBody, IDamagable, IValidatable
{
    const int AfterPoses = 50, MinNodeCount = 3;
    const float RayLength = 20;

    /// <summary>In metres: what hangs straight lies on the edge of its box, which no sum meets exactly.</summary>
    const float Margin = 0.01f;

    public LineVisual LineRenderer;

    /// <summary>Ends it where nothing else does.</summary>
    public SceneObject? Knot;

    /// <summary>What it is made of, instead of its own values.</summary>
    public RopeSO? Preset;
    public float Length;

    /// <summary>In order along it.</summary>
    public List<RopeAnchor> Anchors = [];

    /// <summary>To a metre.</summary>
    public float NodeDesnity;
    public float Health;

    /// <summary>Whatever hangs well clear of the ground needn't look for it.</summary>
    public bool CollidesWithGround;

    /// <summary>A rope that falls below this is gone.</summary>
    public float DieHeight = -100;
    public Texture? Texture;
    public Color Color = Color.White;

    /// <summary>How often the texture stands on a metre.</summary>
    public float TextureScale = 4;
    public AudioInfoSO? HitAudioInfo;
    public AudioInfoSO? SnapAudioInfo;

    readonly MBoundsCollider _collider = new();
    MPoint[] _mPoints = [];
    bool _collisionEnabled = true, _isConstructed;

    /// <summary>Holds a body for as long as the rope is whole.</summary>
    Joint? _joint;

    public override IMCollider Collider => _collider;
    public RopeNodes Nodes { get; private set; } = new([], []);
    public int NodeCount => Nodes.Positions.Length;
    public IReadOnlyList<MPoint> Points => _mPoints;
    public bool SimulationEnabled { get; private set; }

    float SegmentLength => Length / (NodeCount - 1);

    public void SetFromPreset(RopeSO preset)
    {
        (Texture, TextureScale, Color) = (preset.Texture, preset.TextureScale, preset.Color);
        (Health, HitAudioInfo, SnapAudioInfo) = (preset.Health, preset.HitAudioInfo, preset.SnapAudioInfo);
        NodeDesnity = preset.NodeDensity;
        SolveIterations = preset.SolveIterations;
        Stiffness = preset.Stiffness;
        GravityFactor = preset.GravityFactor;
        TryConstruct();
    }

    /// <summary>The joint goes when the rope is cut.</summary>
    public void SetFromJoint(Joint joint)
    {
        _joint = joint;
        TryConstruct();
    }

    /// <summary>Lays its nodes along the anchors, at rest. Without an anchor that holds, it waits for one.</summary>
    public void TryConstruct()
    {
        int count = (int)(Length * NodeDesnity);
        if (_isConstructed || count < MinNodeCount || !Anchors.Exists(static anchor => anchor.IsFixed))
            return;
        Vector2[] nodes = CreateInitialNodes(count);
        Anchors[0].IsFixed = Anchors[0].IsActive = true;
        Anchors[0].Node = 0;
        if (Anchors is [_, { IsFixed: true } last])
            last.Node = count - 1;
        int layer = Utils.ToSingleLayer(GrabMask);
        ContructWith(new(nodes, [.. nodes]), Anchors, Array.ConvertAll(nodes, node => new MPoint(node, layer, "") { Parent = Object }), Length);
        SimulationEnabled = true;
    }

    /// <summary>Takes over what is there already, such as the end that was cut off another one.</summary>
    public void ContructWith(RopeNodes nodes, List<RopeAnchor> anchors, MPoint[] points, float length)
    {
        Nodes = nodes;
        Anchors = anchors;
        _mPoints = points;
        Length = length;
        _isConstructed = true;
        RegisterPoints();
        MovePoints();
        SetUpLine();
    }

    public void EnableSimulation(bool enable) => SimulationEnabled = enable;

    /// <summary>Whether shots meet the rope, and also whether hands do.</summary>
    public void EnableCollision(bool enable, bool overrideGrab)
    {
        if (enable == _collisionEnabled)
            return;
        _collisionEnabled = enable;
        if (enable)
            MPhysics.RegisterBody(this);
        else
            MPhysics.UnregisterBody(this);
        if (overrideGrab && enable)
            RegisterPoints();
        else if (overrideGrab)
            UnregisterPoints();
    }

    public void RegisterPoints()
    {
        if (!Grabbable)
            return;
        foreach (MPoint point in _mPoints)
            MPhysics.RegisterBody(point);
    }

    public void UnregisterPoints()
    {
        foreach (MPoint point in _mPoints)
            MPhysics.UnregisterBody(point);
    }

    /// <summary>Only bullets harm it. Who shot it through then cuts it where he hit.</summary>
    public virtual void TakeDamage(DamageArgs args)
    {
        if (Health <= 0 || args is not BulletDamageArgs bullet)
            return;
        Health -= bullet.GetDamage();
        AudioManager.Instance.PlayAt(Health <= 0 ? SnapAudioInfo : HitAudioInfo, bullet.point);
    }

    /// <summary>Where a shot that has come as far as the rope's box meets the rope itself: the nearest of its crossings.</summary>
    public bool HasHit(Vector2 pointOnBounds, Vector2 direction, out int nodeIndex, out Vector2 worldPoint, out Vector2 normal)
    {
        (nodeIndex, worldPoint, normal) = (-1, default, default);
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < NodeCount - 1; i++)
        {
            (Vector2 from, Vector2 to) = (Nodes.Positions[i], Nodes.Positions[i + 1]);
            if (!Utils.LineSegmentIntersection(from, to, pointOnBounds - direction * Margin, pointOnBounds + direction * RayLength))
                continue;
            Vector2 point = Utils.ClosestPointOnLine(from, to, direction);
            float distance = Vector2.Distance(pointOnBounds, point);
            if (distance >= nearest)
                continue;
            nearest = distance;
            nodeIndex = i;
            worldPoint = point;
            normal = Utils.GetSegmentNormal(from, to);
        }
        return nodeIndex >= 0;
    }

    public IEnumerable<string> Validate()
    {
        if (!Anchors.Exists(static anchor => anchor.IsFixed))
            yield return "No anchor is fixed: nothing holds the rope.";
        if (Length * NodeDesnity < MinNodeCount)
            yield return $"Length {Length} and NodeDesnity {NodeDesnity} make fewer than {MinNodeCount} nodes.";
    }

    protected override void OnStarted()
    {
        if (Preset != null && !_isConstructed)
            SetFromPreset(Preset);
        TryConstruct();
    }

    protected override void OnDestroyed()
    {
        UnregisterPoints();
        base.OnDestroyed();
    }

    Vector2[] CreateInitialNodes(int count)
    {
        var nodes = new Vector2[count];
        float step = Length / (count - 1);
        Vector2 position = Anchors[0].T.Position, target = Anchors.Count > 1 ? Anchors[1].T.Position : position - new Vector2(0, Length);
        for (int i = 0, next = 2; i < count; i++)
        {
            nodes[i] = position;
            position += Geometry.Normalize(target - position) * MathF.Min(step, Vector2.Distance(position, target));
            if (next < Anchors.Count && Vector2.Distance(position, target) < step / 2)
                target = Anchors[next++].T.Position;
        }
        return nodes;
    }

    void SetUpLine()
    {
        (LineRenderer.InWorld, LineRenderer.Points) = (true, [.. Nodes.Positions]);
        (LineRenderer.Texture, LineRenderer.Color, LineRenderer.Repeats) = (Texture, Color, TextureScale * Length);
    }
}
