namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>The ladder builds itself from its length.</summary>
public partial class LadderStageController
{
    /// <summary>On a ladder as short as the figure, in metres.</summary>
    const float MinClimb = 0.1f;

    /// <summary>In pieces of ladderUnitLength metres each.</summary>
    public int ladderLength = 7;
    public float ladderUnitLength = 0.75f;

    /// <summary>By how much the picture is longer than the ladder.</summary>
    public float ladderLengthAddition = 0.3f;
    public SpriteVisual ladderTiledGraphics;

    public SceneObject ladderBody, ladderStart, ladderEnd;

    /// <summary>Of the ladder's start, from its body.</summary>
    public Vector2 ladderGraphicsOffset;

    /// <summary>The way of the figure's hip, and how far its ends are from those of the ladder.</summary>
    public SceneObject playerPathStartPoint, playerPathEndPoint;
    public Vector2 ladderStartPlayerAnchorOffset = new(0, 1.197f), ladderEndPlayerAnchorOffset = new(0, -1.5f);

    /// <summary>Holds what hands can catch: a circle for each unit, and one on top. The ladder leans as it does.</summary>
    public SceneObject grabCollidersHolder;
    public float grabColliderRadius;
    public bool grabCollidersAreTriggers;

    /// <summary>Of the lowest circle, from its holder.</summary>
    public Vector2 startColliderOffset;

    public void ConfigureLadder(int length)
    {
        ladderLength = length;
        float height = ladderUnitLength * length, lean = grabCollidersHolder.Angle;
        ladderTiledGraphics.Size = new(ladderTiledGraphics.Size.X, ladderLengthAddition + height / ladderTiledGraphics.Object.WorldScale.Y);
        ladderStart.Position = ladderBody.Position + Geometry.Rotate(ladderGraphicsOffset, lean);
        ladderEnd.Position = ladderStart.Position + Geometry.Rotate(new(0, height), lean);
        playerPathStartPoint.Position = ladderStart.Position + Geometry.Rotate(ladderStartPlayerAnchorOffset, lean);
        float top = Math.Max(height + ladderEndPlayerAnchorOffset.Y, ladderStartPlayerAnchorOffset.Y + MinClimb);
        playerPathEndPoint.Position = ladderStart.Position + Geometry.Rotate(new(ladderEndPlayerAnchorOffset.X, top), lean);
        grabCollidersHolder.Position = ladderStart.Position;
        BuildGrabColliders();
    }

    /// <summary>Points up the ladder.</summary>
    public Vector2 GetLadderDirection() => Geometry.Normalize(ladderEnd.Position - ladderStart.Position);

    /// <summary>In degrees; a ladder that stands upright has 0.</summary>
    public float GetLadderRotation() => Geometry.AngleOf(GetLadderDirection()) - 90;

    public Vector2 GetLadderPoint(float progress) => Between(ladderStart, ladderEnd, progress);

    public Vector2 GetPlayerLadderPoint(float progress) => Between(playerPathStartPoint, playerPathEndPoint, progress);

    /// <summary>The middle of one of the circles; infinitely far away if there is none of that number.</summary>
    public Vector2 GetLadderCollider(int id) => id > ladderLength
        ? new(float.NegativeInfinity)
        : grabCollidersHolder.Position + Geometry.Rotate(GrabPoint(id), grabCollidersHolder.Angle);

    public void ActivateGrabTriggerColliders(bool activate)
    {
        foreach (Collider collider in GrabColliders())
            collider.Enabled = activate;
    }

    protected override void OnCreated() => ConfigureLadder(ladderLength);

    void BuildGrabColliders()
    {
        foreach (Collider collider in GrabColliders())
            collider.Destroy();
        for (int i = 0; i <= ladderLength; i++)
            grabCollidersHolder.Add(new Collider(Shape.Circle(grabColliderRadius, GrabPoint(i))) { IsTrigger = grabCollidersAreTriggers });
    }

    Vector2 GrabPoint(int id) => startColliderOffset + new Vector2(0, ladderUnitLength * id);

    List<Collider> GrabColliders() => grabCollidersHolder.GetAllInChildren<Collider>();

    static Vector2 Between(SceneObject start, SceneObject end, float progress) => Vector2.Lerp(start.Position, end.Position, Math.Clamp(progress, 0, 1));
}
