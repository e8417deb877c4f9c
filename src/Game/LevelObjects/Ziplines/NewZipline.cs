using Korvo.Audio;

namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A zipline between two poles. It catches the player by the forearm, sags under their weight, and drops them shortly before the end.</summary>
public class NewZipline : Component, ITriggerListener, IValidatable
{
    const double ReattachDelay = 1;   // seconds before the line can catch a player who has let go
    const float MaxDriveLead = 0.4f;   // metres the pulling point can be ahead of the player; any more would fling slow players along the line
    const float LoadedDamping = 80,   // N·s/m, with a player on the line
        UnloadedDamping = 6;   // N·s/m, low enough for the empty line to quiver
    const float CatchHeight = 1.4f;   // metres; height of the zone around the line where it catches forearms

    public bool useDrive;   // whether to pull the player along
    public float driveSpeed = 3;   // m/s
    public float driveForce = 500,   // N/m
        ropeDamper = 5;   // N·s/m
    public float maxEnterVelocity = 10;   // m/s; all limbs get this speed when the line catches the player
    public float autoDropAtEndDistance = 0.5f;   // metres from the end where the player falls off
    public PoleInfo[] poles = [];   // the start and the end
    public Collider trigger_collider;
    public Body zipline_rb;   // carries the player, and moves up and down as the line sags
    public SlideJoint SagJoint;
    public float pulledRopeHeight = 0.25f;   // metres the player's weight pulls the line down
    public LineVisual line_rend;   // runs from pole to pole, through the point where the player holds on
    public AudioInfoSO attachAudioInfo;
    public SpeedSound WhirrSound;

    SPhysicsLimb? _connectedLimb;
    SlideJoint? j;
    double no_attach_timer = double.MinValue;
    float targetDriveDst,   // metres from the start to the point that pulls the player along
        _holdFraction = 0.5f;   // the player's current or last position on the line, from 0 to 1

    public bool attached => _connectedLimb is not null;
    public PoleInfo start => poles[0];
    public PoleInfo end => poles[1];

    /// <summary>The line's normal, which points upwards whichever way the line runs.</summary>
    public Vector2 ZiplineNormal => new Vector2(-Direction.Y, Direction.X) * (Direction.X < 0 ? -1 : 1);

    public float GetZiplineLength() => Vector2.Distance(start.linePoint, end.linePoint);
    public Vector2 GetZiplinePoint(float percent) => Vector2.Lerp(start.linePoint, end.linePoint, Math.Clamp(percent, 0, 1));
    public float GetZiplinePercent(Vector2 p) => Math.Clamp(Vector2.Dot(p - start.linePoint, Direction) / GetZiplineLength(), 0, 1);

    /// <summary>Attaches the player when either forearm touches the line. The front arm always does the holding, because it's easier to see.</summary>
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.Get<SPhysicsLimb>() is { limbName: "rarm2" or "larm2", physicsController.Controller: { IsPlayer: true, physicsControllerSettings.useAutoGrab: true } player })
            AttachStick(player, player.physicsController.GetPhysicsLimb("rarm2")!);
    }

    /// <summary>Attaches a figure and makes it let go of everything else. The line starts at the hand's position and speed to avoid a jerk.</summary>
    public void AttachStick(SController stick, SPhysicsLimb limb)
    {
        if (attached || stick.IsMountedOnVehicle || Clock.Now < no_attach_timer || IsAtEnd(limb))
            return;
        stick.Ungrab();
        _connectedLimb = limb;
        targetDriveDst = GetDistance(limb);
        SPhysicsLimb[] limbs = stick.physicsController.physicsLimbs;
        foreach (SPhysicsLimb bodyLimb in limbs)
            bodyLimb.rb.Velocity = Geometry.Normalize(bodyLimb.rb.Velocity) * maxEnterVelocity;
        Vector2 hand = limb.boneEndT.Position;
        zipline_rb.Object.Position = start.linePoint + ZiplineNormal * Vector2.Dot(hand - start.linePoint, ZiplineNormal);
        zipline_rb.Velocity = ZiplineNormal * Vector2.Dot(limb.rb.VelocityAt(hand), ZiplineNormal);
        SagJoint.Drive = new(limbs.Sum(static bodyLimb => bodyLimb.rb.Mass) * Physics.Gravity.Length() / pulledRopeHeight, LoadedDamping);
        stick.physicsController.ziplineJoint = j = limb.t.Add(new SlideJoint
        {
            OtherBody = zipline_rb, OtherAnchor = default, Anchor = limb.t.ToLocal(hand), Axis = Geometry.AngleOf(Direction), RotatesFreely = true,
            Min = 0, Max = GetZiplineLength(), Drive = new(useDrive ? driveForce : 0, ropeDamper), Target = targetDriveDst,
        });
        AudioManager.Instance.PlayAt(attachAudioInfo, hand);
    }

    /// <summary>Updates the zipline after its poles have moved.</summary>
    public void SyncAll()
    {
        SyncPoles();
        SyncLine();
    }

    IEnumerable<string> IValidatable.Validate() => poles.Length < 2 ? ["poles must contain at least two poles."] : [];

    /// <summary>Sets up the line. <see cref="Component.OnCreated"/> would be too early, because the poles can still be moved after that.</summary>
    protected override void OnStarted() => SyncAll();

    protected override void OnFixedStep()
    {
        if (_connectedLimb is not { } limb)
            return;
        if (!j.Exists() || IsAtEnd(limb))
        {
            DetachPlayer();
            return;
        }
        WhirrSound.Speed = Math.Abs(Vector2.Dot(limb.rb.Velocity, Direction));
        if (useDrive)
            j.Target = targetDriveDst = Math.Clamp(Math.Min(targetDriveDst + driveSpeed * Clock.Delta, GetZiplineLength()), GetDistance(limb) - MaxDriveLead, GetDistance(limb) + MaxDriveLead);
    }

    protected override void OnFrame() => SyncLine();

    Vector2 Direction => Geometry.Normalize(end.linePoint - start.linePoint);   // a unit vector from the start to the end

    /// <summary>Returns how far along the line the hand is, in metres.</summary>
    float GetDistance(SPhysicsLimb limb) => GetZiplinePercent(limb.boneEndT.Position) * GetZiplineLength();

    bool IsAtEnd(SPhysicsLimb limb) => GetZiplineLength() - GetDistance(limb) < autoDropAtEndDistance;

    void DetachPlayer()
    {
        j?.Destroy();
        (j, _connectedLimb, no_attach_timer) = (null, null, Clock.Now + ReattachDelay);
        SagJoint.Drive = SagJoint.Drive!.Value with { Damper = UnloadedDamping };
        WhirrSound.Speed = 0;
    }

    void SyncPoles()
    {
        foreach (PoleInfo pole in poles)
            pole.UpdateVisuals();
        Vector2 lineVector = Object.ToLocal(end.linePoint) - Object.ToLocal(start.linePoint);
        trigger_collider.Shape = Shape.Box(lineVector.Length(), CatchHeight, Object.ToLocal(GetZiplinePoint(0.5f) - ZiplineNormal * pulledRopeHeight), Geometry.AngleOf(lineVector));
        line_rend.Repeats = GetZiplineLength() * 2;
        zipline_rb.Object.Position = SagJoint.OtherAnchor = start.linePoint;
        SagJoint.Axis = Geometry.AngleOf(ZiplineNormal);
    }

    void SyncLine()
    {
        if (_connectedLimb is { } limb)
            _holdFraction = GetZiplinePercent(limb.boneEndT.Position);
        WhirrSound.Object.Position = line_rend.Points[1] = GetZiplinePoint(_holdFraction) + zipline_rb.Object.Position - start.linePoint;
        (line_rend.Points[0], line_rend.Points[2]) = (start.linePoint, end.linePoint);
    }
}
