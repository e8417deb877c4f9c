using Korvo.Audio;
using Korvo.Physics;
using Mirevale.Stick.Damage;

namespace Korvo.Ropes;

/// <summary>A simulated rope that has no mass of its own. Figures can hang from it, and shots can cut it.</summary>
[Order(AfterPosesOrder)]
public partial class VerletRope : MBody, IDamagable, IValidatable
{
    const int AfterPosesOrder = 50,   // update order
        MinNodeCount = 3;
    const float RayLength = 20;   // metres
    const float Margin = 0.01f;   // metres of tolerance, because a straight rope lies exactly on the edge of its bounds

    public LineVisual LineRenderer;
    public SceneObject? Knot;   // at the loose end

    /// <summary>The material to use instead of the rope's own settings, if any.</summary>
    public RopeSO? Preset;
    public float Length;   // metres
    public List<RopeAnchor> Anchors = [];   // in order along the rope
    public float NodeDesnity;   // nodes per metre
    public float Health;
    public bool CollidesWithGround;   // off by default to save time; most ropes hang well clear of the ground
    public float DieHeight = -100;   // the rope is destroyed when it falls below this height
    public Texture? Texture;
    public Color Color = Color.White;
    public float TextureScale = 4;   // repeats per metre
    public AudioInfoSO? HitAudioInfo;
    public AudioInfoSO? SnapAudioInfo;

    readonly MBoundsCollider _collider = new();
    MPoint[] _mPoints = [];
    bool _collisionEnabled = true, _isConstructed;

    /// <summary>The joint that holds up a body until the rope is cut.</summary>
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

    /// <summary>Sets the joint to destroy when the rope is cut.</summary>
    public void SetFromJoint(Joint joint)
    {
        _joint = joint;
        TryConstruct();
    }

    /// <summary>Lays out the nodes along the anchors. Does nothing until there is a fixed anchor.</summary>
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

    /// <summary>Builds the rope from existing nodes, e.g. those cut off another rope.</summary>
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

    /// <summary>Sets whether shots can hit the rope and, with `overrideGrab`, whether hands can grab it.</summary>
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

    /// <summary>Reduces the rope's health when a bullet hits it. Once the health runs out, the weapon cuts the rope.</summary>
    public virtual void TakeDamage(DamageArgs args)
    {
        if (Health <= 0 || args is not BulletDamageArgs bullet)
            return;
        Health -= bullet.GetDamage();
        AudioManager.Instance.PlayAt(Health <= 0 ? SnapAudioInfo : HitAudioInfo, bullet.point);
    }

    /// <summary>Finds the nearest point where a shot hits the rope itself. The shot has already reached the rope's bounds.</summary>
    public bool HasHit(Vector2 pointOnBounds, Vector2 direction, out int nodeIndex, out Vector2 worldPoint, out Vector2 normal)
    {
        (nodeIndex, worldPoint, normal) = (-1, default, default);
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < NodeCount - 1; i++)
        {
            (Vector2 start, Vector2 end) = (Nodes.Positions[i], Nodes.Positions[i + 1]);
            if (!Utils.LineSegmentIntersection(start, end, pointOnBounds - direction * Margin, pointOnBounds + direction * RayLength))
                continue;
            Vector2 point = Utils.ClosestPointOnLine(start, end, direction);
            float distance = Vector2.Distance(pointOnBounds, point);
            if (distance >= nearest)
                continue;
            nearest = distance;
            nodeIndex = i;
            worldPoint = point;
            normal = Utils.GetSegmentNormal(start, end);
        }
        return nodeIndex >= 0;
    }

    public IEnumerable<string> Validate()
    {
        if (!Anchors.Exists(static anchor => anchor.IsFixed))
            yield return "Anchors must contain at least one fixed anchor, or the rope can't be built.";
        if (Length * NodeDesnity < MinNodeCount)
            yield return $"Length {Length} and NodeDesnity {NodeDesnity} result in fewer than {MinNodeCount} nodes.";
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
        for (int i = 0, nextAnchor = 2; i < count; i++)
        {
            nodes[i] = position;
            position += Geometry.Normalize(target - position) * MathF.Min(step, Vector2.Distance(position, target));
            if (nextAnchor < Anchors.Count && Vector2.Distance(position, target) < step / 2)
                target = Anchors[nextAnchor++].T.Position;
        }
        return nodes;
    }

    void SetUpLine()
    {
        (LineRenderer.InWorldSpace, LineRenderer.Points) = (true, [.. Nodes.Positions]);
        (LineRenderer.Texture, LineRenderer.Color, LineRenderer.Repeats) = (Texture, Color, TextureScale * Length);
    }
}
