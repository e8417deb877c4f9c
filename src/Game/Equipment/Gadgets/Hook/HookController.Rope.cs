namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>The line: it lies around corners, and can be reeled in and out.</summary>
public partial class HookController
{
    /// <summary>In newtons.</summary>
    const float ReelForce = 600;

    /// <summary>In newtons: no line hangs loose.</summary>
    const float Tension = 40;

    /// <summary>In metres. Nearer to his hands than this the line doesn't bend around the corner again.</summary>
    const float CornerReleaseDistance = 0.7f;

    /// <summary>Of the line's texture.</summary>
    const float TextureRepeatsPerMetre = 2;

    /// <summary>Of the pistol's picture, where the line leaves it.</summary>
    static readonly Vector2 MuzzleOffset = new(0.62f, 0.12f);

    /// <summary>Half the line's thickness, for whatever it meets.</summary>
    public float ropeRadius = 0.2f;

    /// <summary>Between two anchors, at least.</summary>
    public float minAnchorsDst = 0.1f;

    /// <summary>So far apart it looks for corners.</summary>
    public float sphereCheckFrequency = 0.2f;

    /// <summary>So near to his hands it bends around nothing.</summary>
    public float grabNonBendingZone = 1;

    /// <summary>In metres a second.</summary>
    public float lengthChangeSpeed = 3;

    /// <summary>What can't be reeled in.</summary>
    public float minRopePieceLength = 0.3f;
    public Template ropeAnchorTemplate;
    public Template baseRopeAnchorTemplate;
    public LineVisual line;

    /// <summary>In his hands, turned along the line.</summary>
    public SceneObject Pistol;
    public AudioSource ReelSound;

    readonly Collider[] _nearbyColliders = new Collider[16];
    readonly List<HookRopeAnchor> _anchors = [];
    TetherJoint? _tether;
    Vector2 _lastRopeDirection;
    int _reelDirection;

    /// <summary>From the claw on. He swings around the last one.</summary>
    public IReadOnlyList<HookRopeAnchor> Anchors => _anchors;

    /// <summary>He hangs on it.</summary>
    public bool IsActive => _tether.Exists();

    /// <summary>−1 reels in, 1 out. For every frame.</summary>
    public void ChangeHookLength(int direction) => _reelDirection = direction;

    void AddAnchor(Template template, Collider collider, Vector2 position, float angle, int bendDirection = 0)
    {
        SceneObject picture = template.Create(Object);
        _anchors.Add(new(picture, collider, collider.Object.ToLocal(position), angle - collider.Object.ScreenAngle, bendDirection));
        _anchors[^1].UpdateVisual();
    }

    void RemoveAnchor()
    {
        _anchors[^1].T.Destroy();
        _anchors.RemoveAt(_anchors.Count - 1);
    }

    void ClearAnchors()
    {
        while (_anchors.Count > 0)
            RemoveAnchor();
    }

    /// <summary>On the last anchor.</summary>
    void AttachTether()
    {
        HookRopeAnchor anchor = _anchors[^1];
        _tether ??= hookHandle.Object.Add(new TetherJoint { Anchor = default });
        _tether.OtherBody = anchor.Rb;
        _tether.OtherAnchor = anchor.Rb is { } body ? body.Object.ToLocal(anchor.Position) : anchor.Position;
        Pendulum.AttachRope(_tether, Ragdoll);
        _lastRopeDirection = hookHandle.Object.Position - anchor.Position;
    }

    void UpdateRope()
    {
        Vector2 rope = hookHandle.Object.Position - _anchors[^1].Position;
        int swing = GetSide(_lastRopeDirection, rope);
        if (ShouldReleaseCorner(rope, swing))
        {
            RemoveAnchor();
            AttachTether();
        }
        else if (TryFindCorner(rope, swing, out Collider? corner, out Vector2 at))
        {
            AddAnchor(ropeAnchorTemplate, corner!, at, Geometry.AngleOf(rope), swing);
            AttachTether();
        }
        else
        {
            _lastRopeDirection = rope;
            Reel(rope);
        }
    }

    /// <summary>He swings back past the line through the last two anchors, is reeled in as far as the corner, or that is gone.</summary>
    bool ShouldReleaseCorner(Vector2 rope, int swing)
    {
        if (_anchors.Count == 1)
            return false;
        HookRopeAnchor corner = _anchors[^1];
        return !corner.IsValid || _reelDirection < 0 && rope.Length() < CornerReleaseDistance
            || swing != corner.BendDirection && GetSide(rope, _anchors[^2].Position - corner.Position) == -corner.BendDirection;
    }

    /// <summary>The one nearest to his hands that the line is swung against. Nothing that gives way bends it.</summary>
    bool TryFindCorner(Vector2 rope, int swing, out Collider? corner, out Vector2 at)
    {
        (corner, at) = (null, default);
        Vector2 from = _anchors[^1].Position, direction = Geometry.Normalize(rope);
        float length = rope.Length() - grabNonBendingZone;
        if (length <= ropeRadius)
            return false;
        int count = Physics.OverlapBox(from + direction * length / 2, new(length + 2 * ropeRadius, 2 * ropeRadius), Geometry.AngleOf(direction), ropeBendMask, _nearbyColliders, triggers: false);
        for (; count > 0 && length > ropeRadius; length -= sphereCheckFrequency)
        {
            at = from + direction * length;
            if (FindContactPoint(at, count, out corner) is { } point && GetSide(rope, point - from) == swing && length >= minAnchorsDst)
                return true;
        }
        return false;
    }

    /// <summary>The nearest point that the line touches there.</summary>
    Vector2? FindContactPoint(Vector2 at, int count, out Collider? touched)
    {
        Vector2? nearest = null;
        touched = null;
        float best = ropeRadius * ropeRadius;
        foreach (Collider collider in _nearbyColliders.AsSpan(0, count))
            if (collider.Body is null or { Kinematic: true } && collider.Nearest(at) is var point && Vector2.DistanceSquared(point, at) is var distance && distance < best)
                (best, nearest, touched) = (distance, point, collider);
        return nearest;
    }

    void Reel(Vector2 rope)
    {
        float length = rope.Length(), rest = _anchors.Count > 1 ? 1 : Math.Clamp(length - minRopePieceLength, 0, 1);
        bool isReelingIn = _reelDirection < 0 && rest > 0, isReelingOut = _reelDirection > 0 && GetTotalLength() < maxRopeDistance;
        Vector2 inwards = -Geometry.Normalize(rope);
        float forceFactor = Math.Clamp(1 - Vector2.Dot(hookHandle.Velocity, inwards) / lengthChangeSpeed, 0, 1);
        hookHandle.AddForce(inwards * (isReelingIn ? ReelForce * forceFactor * rest : Tension));
        if (isReelingIn)
            Pendulum.Length = Math.Min(Pendulum.Length, length);
        else if (isReelingOut)
            Pendulum.Length += lengthChangeSpeed * Clock.Step;
        ReelSound.Volume = isReelingIn || isReelingOut ? 1 : 0;
    }

    /// <summary>Also what lies loose beside him.</summary>
    float GetTotalLength()
    {
        float length = Pendulum.Length;
        for (int i = 1; i < _anchors.Count; i++)
            length += Vector2.Distance(_anchors[i - 1].Position, _anchors[i].Position);
        return length;
    }

    /// <summary>From the claw to his hands, or to his back once he has let go.</summary>
    void DrawRope()
    {
        int anchors = IsActive ? _anchors.Count : 1;
        if (line.Points.Length != anchors + 1)
            line.Points = new Vector2[anchors + 1];
        line.Points[0] = Claw.Position;
        for (int i = 0; IsActive && i < anchors; i++)
        {
            _anchors[i].UpdateVisual();
            line.Points[i] = _anchors[i].Position;
        }
        if (IsHeld)
            AimPistol(line.Points[^2] - Pistol.Position);
        line.Points[^1] = IsHeld ? Pistol.ToWorld(MuzzleOffset) : Ragdoll.GetRootT().Position;
        Claw.Angle = Geometry.AngleOf(Claw.Position - line.Points[^1]);
        line.Repeats = 0;
        for (int i = 0; i < anchors; i++)
            line.Repeats += TextureRepeatsPerMetre * Vector2.Distance(line.Points[i], line.Points[i + 1]);
    }

    /// <summary>Its upper side stays up when he hangs to the right of what he faces.</summary>
    void AimPistol(Vector2 direction)
    {
        Pistol.Flipped = Stick.Orientation == SOrientation.left;
        Pistol.Angle = Pistol.Flipped ? Utils.MirrorAlongY(Geometry.AngleOf(direction)) : Geometry.AngleOf(direction);
    }

    /// <summary>On which side of a direction another one lies: 1 is counter-clockwise.</summary>
    static int GetSide(Vector2 direction, Vector2 other) => Vector2.Cross(direction, other) >= 0 ? 1 : -1;
}
