namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>Builds the ladder to its length.</summary>
public partial class LadderStageController
{
    /// <summary>The minimum distance the player can climb, however short the ladder is, in metres.</summary>
    const float MinClimbDistance = 0.1f;

    public int ladderLength = 7;   // in units of ladderUnitLength
    public float ladderUnitLength = 0.75f;

    /// <summary>How much longer the sprite is than the ladder.</summary>
    public float ladderLengthAddition = 0.3f;
    public SpriteVisual ladderTiledGraphics;

    public SceneObject ladderBody, ladderStart, ladderEnd;

    /// <summary>The offset from the ladder's body to its lower end.</summary>
    public Vector2 ladderGraphicsOffset;

    /// <summary>The ends of the path the figure's hip follows.</summary>
    public SceneObject playerPathStartPoint, playerPathEndPoint;
    public Vector2 ladderStartPlayerAnchorOffset = new(0, 1.197f),   // metres from the bottom of the ladder to the start of the path
        ladderEndPlayerAnchorOffset = new(0, -1.5f);   // metres from the top of the ladder to the end of the path

    /// <summary>Holds the colliders for hands to grab: one circle per unit of the ladder, and one at the top. Its angle sets the angle of the ladder.</summary>
    public SceneObject grabCollidersHolder;
    public float grabColliderRadius;
    public bool grabCollidersAreTriggers;

    /// <summary>The offset from the holder to the lowest circle.</summary>
    public Vector2 startColliderOffset;

    public void ConfigureLadder(int length)
    {
        ladderLength = length;
        float height = ladderUnitLength * length, angle = grabCollidersHolder.Angle;
        ladderTiledGraphics.Size = new(ladderTiledGraphics.Size.X, ladderLengthAddition + height / ladderTiledGraphics.Object.WorldScale.Y);
        ladderStart.Position = ladderBody.Position + Geometry.Rotate(ladderGraphicsOffset, angle);
        ladderEnd.Position = ladderStart.Position + Geometry.Rotate(new(0, height), angle);
        playerPathStartPoint.Position = ladderStart.Position + Geometry.Rotate(ladderStartPlayerAnchorOffset, angle);
        float top = Math.Max(height + ladderEndPlayerAnchorOffset.Y, ladderStartPlayerAnchorOffset.Y + MinClimbDistance);
        playerPathEndPoint.Position = ladderStart.Position + Geometry.Rotate(new(ladderEndPlayerAnchorOffset.X, top), angle);
        grabCollidersHolder.Position = ladderStart.Position;
        BuildGrabColliders();
    }

    /// <summary>Returns the direction up the ladder.</summary>
    public Vector2 GetLadderDirection() => Geometry.Normalize(ladderEnd.Position - ladderStart.Position);

    /// <summary>Returns the ladder's angle in degrees. 0 is upright.</summary>
    public float GetLadderRotation() => Geometry.AngleOf(GetLadderDirection()) - 90;

    public Vector2 GetLadderPoint(float progress) => Interpolate(ladderStart, ladderEnd, progress);

    public Vector2 GetPlayerLadderPoint(float progress) => Interpolate(playerPathStartPoint, playerPathEndPoint, progress);

    /// <summary>Returns the centre of a grab collider, or a point infinitely far away if it doesn't exist.</summary>
    public Vector2 GetLadderCollider(int id) => id > ladderLength
        ? new(float.NegativeInfinity)
        : grabCollidersHolder.Position + Geometry.Rotate(GetGrabPoint(id), grabCollidersHolder.Angle);

    public void ActivateGrabTriggerColliders(bool activate)
    {
        foreach (Collider collider in GetGrabColliders())
            collider.Enabled = activate;
    }

    protected override void OnCreated() => ConfigureLadder(ladderLength);

    void BuildGrabColliders()
    {
        foreach (Collider collider in GetGrabColliders())
            collider.Destroy();
        for (int i = 0; i <= ladderLength; i++)
            grabCollidersHolder.Add(new Collider(Shape.Circle(grabColliderRadius, GetGrabPoint(i))) { IsTrigger = grabCollidersAreTriggers });
    }

    Vector2 GetGrabPoint(int id) => startColliderOffset + new Vector2(0, ladderUnitLength * id);

    List<Collider> GetGrabColliders() => grabCollidersHolder.GetAllInChildren<Collider>();

    static Vector2 Interpolate(SceneObject start, SceneObject end, float progress) => Vector2.Lerp(start.Position, end.Position, Math.Clamp(progress, 0, 1));
}
