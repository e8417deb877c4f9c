using Korvo.Audio;

namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A line between two poles. It catches the player by the forearm that touches it, gives way under him, and drops him shortly before its end.</summary>
public class NewZipline : Component, ITriggerListener, IValidatable
{
    /// <summary>In game seconds: for so long it catches nobody after he has left.</summary>
    const double ReattachDelay = 1;

    /// <summary>In metres: the drive never pulls from further away, or it would fling whoever hangs there slowly, or flies against it.</summary>
    const float MaxDriveLead = 0.4f;

    /// <summary>In newtons for each metre a second that the line moves up or down: heavy with him, quivering without him.</summary>
    const float LoadedDamping = 80, UnloadedDamping = 6;

    /// <summary>In metres: forearms are caught a little above and below it, too.</summary>
    const float CatchHeight = 1.4f;

    /// <summary>Pulls along whoever hangs on it.</summary>
    public bool useDrive;

    /// <summary>In metres a second.</summary>
    public float driveSpeed = 3;

    /// <summary>In newtons, for each metre that he is behind and for each metre a second.</summary>
    public float driveForce = 500, ropeDamper = 5;

    /// <summary>At which each limb goes on when he is caught, in its own direction.</summary>
    public float maxEnterVelocity = 10;

    /// <summary>So close to the end he falls off.</summary>
    public float autoDropAtEndDistance = 0.5f;

    /// <summary>The first is its start, the second its end.</summary>
    public PoleInfo[] poles = [];
    public Collider trigger_collider;

    /// <summary>Carries him. It moves up and down as the line gives way.</summary>
    public Body zipline_rb;
    public SlideJoint SagJoint;

    /// <summary>How far his weight pulls it down.</summary>
    public float pulledRopeHeight = 0.25f;

    /// <summary>From pole to pole, by way of where it is held.</summary>
    public LineVisual line_rend;
    public AudioInfoSO attachAudioInfo;
    public SpeedSound Whirr;

    SPhysicsLimb? connected_limb;
    SlideJoint? j;
    double no_attach_timer = double.MinValue;

    /// <summary>Where the drive is, in metres from the start; and where the line is held or was held last, from 0 to 1.</summary>
    float targetDriveDst, _holdFraction = 0.5f;

    public bool attached => connected_limb is not null;
    public PoleInfo start => poles[0];
    public PoleInfo end => poles[1];

    /// <summary>Upwards, whichever way the line runs.</summary>
    public Vector2 ZiplineNormal => new Vector2(-Direction.Y, Direction.X) * (Direction.X < 0 ? -1 : 1);

    public float GetZiplineLength() => Vector2.Distance(start.linePoint, end.linePoint);
    public Vector2 GetZiplinePoint(float percent) => Vector2.Lerp(start.linePoint, end.linePoint, Math.Clamp(percent, 0, 1));
    public float GetZiplinePercent(Vector2 p) => Math.Clamp(Vector2.Dot(p - start.linePoint, Direction) / GetZiplineLength(), 0, 1);

    /// <summary>Whichever forearm it is, he holds on with the one in front, where it is seen.</summary>
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.Get<SPhysicsLimb>() is { limbName: "rarm2" or "larm2", physicsController.Controller: { IsPlayer: true, physicsControllerSettings.useAutoGrab: true } player })
            AttachStick(player, player.physicsController.GetPhysicsLimb("rarm2")!);
    }

    /// <summary>The line begins where the hand is, and as fast: nobody feels a jerk. Who comes to it on a rope or another line changes over.</summary>
    public void AttachStick(SController stick, SPhysicsLimb limb)
    {
        if (attached || stick.IsMountedOnVehicle || Clock.Now < no_attach_timer || IsAtEnd(limb))
            return;
        stick.Ungrab();
        connected_limb = limb;
        targetDriveDst = GetDistance(limb);
        SPhysicsLimb[] limbs = stick.physicsController.physicsLimbs;
        foreach (SPhysicsLimb each in limbs)
            each.rb.Velocity = Geometry.Normalize(each.rb.Velocity) * maxEnterVelocity;
        Vector2 hand = limb.boneEndT.Position;
        zipline_rb.Object.Position = start.linePoint + ZiplineNormal * Vector2.Dot(hand - start.linePoint, ZiplineNormal);
        zipline_rb.Velocity = ZiplineNormal * Vector2.Dot(limb.rb.VelocityAt(hand), ZiplineNormal);
        SagJoint.Drive = new(limbs.Sum(static each => each.rb.Mass) * Physics.Gravity.Length() / pulledRopeHeight, LoadedDamping);
        stick.physicsController.ziplineJoint = j = limb.t.Add(new SlideJoint
        {
            OtherBody = zipline_rb, OtherAnchor = default, Anchor = limb.t.ToLocal(hand), Axis = Geometry.AngleOf(Direction), TurnsFreely = true,
            Min = 0, Max = GetZiplineLength(), Drive = new(useDrive ? driveForce : 0, ropeDamper), Target = targetDriveDst,
        });
        AudioManager.Instance.PlayAt(attachAudioInfo, hand);
    }

    /// <summary>After its poles were moved.</summary>
    public void SyncAll()
    {
        SyncPoles();
        SyncLine();
    }

    IEnumerable<string> IValidatable.Validate() => poles.Length < 2 ? ["poles are fewer than two."] : [];

    /// <summary>Until then whoever made it may place it.</summary>
    protected override void OnStarted() => SyncAll();

    protected override void OnFixedStep()
    {
        if (connected_limb is not { } limb)
            return;
        if (!j.Exists() || IsAtEnd(limb))
        {
            Detach();
            return;
        }
        Whirr.Speed = Math.Abs(Vector2.Dot(limb.rb.Velocity, Direction));
        if (useDrive)
            j.Target = targetDriveDst = Math.Clamp(Math.Min(targetDriveDst + driveSpeed * Clock.Delta, GetZiplineLength()), GetDistance(limb) - MaxDriveLead, GetDistance(limb) + MaxDriveLead);
    }

    protected override void OnFrame() => SyncLine();

    /// <summary>From the start to the end, at length 1.</summary>
    Vector2 Direction => Geometry.Normalize(end.linePoint - start.linePoint);

    /// <summary>Of the hand from the start.</summary>
    float GetDistance(SPhysicsLimb limb) => GetZiplinePercent(limb.boneEndT.Position) * GetZiplineLength();

    bool IsAtEnd(SPhysicsLimb limb) => GetZiplineLength() - GetDistance(limb) < autoDropAtEndDistance;

    void Detach()
    {
        j?.Destroy();
        (j, connected_limb, no_attach_timer) = (null, null, Clock.Now + ReattachDelay);
        SagJoint.Drive = SagJoint.Drive!.Value with { Damper = UnloadedDamping };
        Whirr.Speed = 0;
    }

    void SyncPoles()
    {
        foreach (PoleInfo pole in poles)
            pole.Sync();
        Vector2 lineVector = Object.ToLocal(end.linePoint) - Object.ToLocal(start.linePoint);
        trigger_collider.Shape = Shape.Box(lineVector.Length(), CatchHeight, Object.ToLocal(GetZiplinePoint(0.5f) - ZiplineNormal * pulledRopeHeight), Geometry.AngleOf(lineVector));
        line_rend.Repeats = GetZiplineLength() * 2;
        zipline_rb.Object.Position = SagJoint.OtherAnchor = start.linePoint;
        SagJoint.Axis = Geometry.AngleOf(ZiplineNormal);
    }

    void SyncLine()
    {
        if (connected_limb is { } limb)
            _holdFraction = GetZiplinePercent(limb.boneEndT.Position);
        Whirr.Object.Position = line_rend.Points[1] = GetZiplinePoint(_holdFraction) + zipline_rb.Object.Position - start.linePoint;
        (line_rend.Points[0], line_rend.Points[2]) = (start.linePoint, end.linePoint);
    }
}
