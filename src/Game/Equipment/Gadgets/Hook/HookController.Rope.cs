namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Handles the rope, which bends around corners and can be reeled in and out.</summary>
public partial class HookController
{
    const float ReelForce = 600;   // newtons
    const float Tension = 40;   // newtons, to keep the rope taut

    /// <summary>How close to a corner the rope must be reeled in before it comes off the corner, in metres. Must be less than <see cref="grabNonBendingZone"/>, or the rope would immediately catch on the corner again.</summary>
    const float CornerReleaseDistance = 0.7f;
    const float TextureRepeatsPerMetre = 2;

    /// <summary>Where the rope leaves the pistol, in the pistol's local space.</summary>
    static readonly Vector2 MuzzleOffset = new(0.62f, 0.12f);

    public float ropeRadius = 0.2f;   // metres, for finding corners
    public float minAnchorsDst = 0.1f;   // metres between neighbouring anchors
    public float sphereCheckFrequency = 0.2f;   // metres between the points checked for corners
    public float grabNonBendingZone = 1;   // metres from the hands within which the rope doesn't bend
    public float lengthChangeSpeed = 3;   // m/s
    public float minRopePieceLength = 0.3f;   // metres of rope that can't be reeled in
    public Template ropeAnchorTemplate;
    public Template baseRopeAnchorTemplate;
    public LineVisual line;

    /// <summary>The pistol in the figure's hands, which points along the rope.</summary>
    public SceneObject Pistol;
    public AudioSource ReelSound;

    readonly Collider[] _nearbyColliders = new Collider[16];
    readonly List<HookRopeAnchor> _anchors = [];
    TetherJoint? _tether;
    Vector2 _lastRopeDirection;
    int _reelDirection;

    /// <summary>The rope's anchors, from the claw to the corner the figure is swinging around.</summary>
    public IReadOnlyList<HookRopeAnchor> Anchors => _anchors;

    /// <summary>Whether the figure is hanging from the hook.</summary>
    public bool IsActive => _tether.Exists();

    /// <summary>Reels the rope in (−1) or out (1), or stops reeling (0).</summary>
    public void ChangeHookLength(int direction) => _reelDirection = direction;

    void AddAnchor(Template template, Collider collider, Vector2 position, float angle, int bendDirection = 0)
    {
        SceneObject visual = template.Create(Object);
        _anchors.Add(new(visual, collider, collider.Object.ToLocal(position), angle - collider.Object.ScreenAngle, bendDirection));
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

    /// <summary>Makes the figure swing around the last anchor.</summary>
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
        Vector2 ropeVector = hookHandle.Object.Position - _anchors[^1].Position;
        int swingDirection = GetSide(_lastRopeDirection, ropeVector);
        if (ShouldReleaseCorner(ropeVector, swingDirection))
        {
            RemoveAnchor();
            AttachTether();
        }
        else if (TryFindCorner(ropeVector, swingDirection, out Collider? corner, out Vector2 position))
        {
            AddAnchor(ropeAnchorTemplate, corner!, position, Geometry.AngleOf(ropeVector), swingDirection);
            AttachTether();
        }
        else
        {
            _lastRopeDirection = ropeVector;
            Reel(ropeVector);
        }
    }

    /// <summary>Returns whether the rope should come off the last corner. This happens when the corner no longer exists, the figure has swung back past it, or the rope has been reeled in all the way to it.</summary>
    bool ShouldReleaseCorner(Vector2 ropeVector, int swingDirection)
    {
        if (_anchors.Count == 1)
            return false;
        HookRopeAnchor corner = _anchors[^1];
        return !corner.IsValid || _reelDirection < 0 && ropeVector.Length() < CornerReleaseDistance
            || swingDirection != corner.BendDirection && GetSide(ropeVector, _anchors[^2].Position - corner.Position) == -corner.BendDirection;
    }

    /// <summary>Finds the corner the swinging rope has hit, or the one closest to the hands if there are several. Only immovable colliders can bend the rope.</summary>
    bool TryFindCorner(Vector2 ropeVector, int swingDirection, out Collider? corner, out Vector2 position)
    {
        (corner, position) = (null, default);
        Vector2 start = _anchors[^1].Position, direction = Geometry.Normalize(ropeVector);
        float length = ropeVector.Length() - grabNonBendingZone;
        if (length <= ropeRadius)
            return false;
        int count = Physics.OverlapBox(start + direction * length / 2, new(length + 2 * ropeRadius, 2 * ropeRadius), Geometry.AngleOf(direction), ropeBendMask, _nearbyColliders, includeTriggers: false);
        for (; count > 0 && length > ropeRadius; length -= sphereCheckFrequency)
        {
            position = start + direction * length;
            if (FindContactPoint(position, count, out corner) is { } point && GetSide(ropeVector, point - start) == swingDirection && length >= minAnchorsDst)
                return true;
        }
        return false;
    }

    /// <summary>Returns the nearest point where a collider touches the rope at this position, or null if none does.</summary>
    Vector2? FindContactPoint(Vector2 position, int count, out Collider? touchedCollider)
    {
        Vector2? nearestPoint = null;
        touchedCollider = null;
        float minDistanceSquared = ropeRadius * ropeRadius;
        foreach (Collider collider in _nearbyColliders.AsSpan(0, count))
            if (collider.Body is null or { Kinematic: true } && collider.ClosestPoint(position) is var point && Vector2.DistanceSquared(point, position) is var distanceSquared && distanceSquared < minDistanceSquared)
                (minDistanceSquared, nearestPoint, touchedCollider) = (distanceSquared, point, collider);
        return nearestPoint;
    }

    void Reel(Vector2 ropeVector)
    {
        float length = ropeVector.Length(), reelableLength = _anchors.Count > 1 ? 1 : Math.Clamp(length - minRopePieceLength, 0, 1);
        bool isReelingIn = _reelDirection < 0 && reelableLength > 0, isReelingOut = _reelDirection > 0 && GetTotalLength() < maxRopeDistance;
        Vector2 inwards = -Geometry.Normalize(ropeVector);
        float forceFactor = Math.Clamp(1 - Vector2.Dot(hookHandle.Velocity, inwards) / lengthChangeSpeed, 0, 1);
        hookHandle.AddForce(inwards * (isReelingIn ? ReelForce * forceFactor * reelableLength : Tension));
        if (isReelingIn)
            Pendulum.Length = Math.Min(Pendulum.Length, length);
        else if (isReelingOut)
            Pendulum.Length += lengthChangeSpeed * Clock.Step;
        ReelSound.Volume = isReelingIn || isReelingOut ? 1 : 0;
    }

    /// <summary>Returns the rope's total length in metres, including any slack.</summary>
    float GetTotalLength()
    {
        float length = Pendulum.Length;
        for (int i = 1; i < _anchors.Count; i++)
            length += Vector2.Distance(_anchors[i - 1].Position, _anchors[i].Position);
        return length;
    }

    /// <summary>Draws the rope from the claw to the pistol, or to the figure's torso once the figure has let go.</summary>
    void DrawRope()
    {
        int anchorCount = IsActive ? _anchors.Count : 1;
        if (line.Points.Length != anchorCount + 1)
            line.Points = new Vector2[anchorCount + 1];
        line.Points[0] = Claw.Position;
        for (int i = 0; IsActive && i < anchorCount; i++)
        {
            _anchors[i].UpdateVisual();
            line.Points[i] = _anchors[i].Position;
        }
        if (IsHeld)
            AimPistol(line.Points[^2] - Pistol.Position);
        line.Points[^1] = IsHeld ? Pistol.ToWorld(MuzzleOffset) : Ragdoll.GetRootT().Position;
        Claw.Angle = Geometry.AngleOf(Claw.Position - line.Points[^1]);
        line.Repeats = 0;
        for (int i = 0; i < anchorCount; i++)
            line.Repeats += TextureRepeatsPerMetre * Vector2.Distance(line.Points[i], line.Points[i + 1]);
    }

    /// <summary>Points the pistol along the rope, and flips it to the side the figure is facing.</summary>
    void AimPistol(Vector2 direction)
    {
        Pistol.Flipped = Stick.Orientation == SOrientation.left;
        Pistol.Angle = Pistol.Flipped ? Utils.MirrorAlongY(Geometry.AngleOf(direction)) : Geometry.AngleOf(direction);
    }

    /// <summary>Returns 1 if `other` is counter-clockwise of `direction`, otherwise −1.</summary>
    static int GetSide(Vector2 direction, Vector2 other) => Vector2.Cross(direction, other) >= 0 ? 1 : -1;
}
