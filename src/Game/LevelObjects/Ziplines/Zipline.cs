using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A zipline over a row of posts. A trolley, called the walker here, carries the player from post to post and never goes back.</summary>
public class Zipline : Component, IGrabListener, IValidatable
{
    const float StartOffset = 1.5f,   // metres from the first post to where the walker waits
        EndOffset = 0.5f;   // metres from the last post to where the walker stops
    const float EndDamping = 16;   // N·s/m, between the last two posts
    const float SagDepth = 0.2f;   // metres the walker pulls the line down
    public const float StrapLength = 0.6f;   // metres from the walker to the handle
    const float HalfGripLength = 0.35f,   // metres
        HandSnapTime = 0.3f;   // seconds for a hand to reach the handle

    public Vector2[] Posts = [];   // where the line rests on each post, in order
    public float Ground;   // the height at which all posts stand, which may be below the visible ground
    public Template Post;
    public bool restartZipline = true;   // whether the walker starts over when the player returns to the checkpoint
    public bool activateOnGrab;   // whether the handle hangs still until someone grabs it
    public Body ziplineWalker, ziplineGrab;
    public SlideJoint walker;
    public SceneObject Trolley;   // the visible part of the walker, parallel to the line
    public LineVisual Line;
    public AudioInfoSO GrabSound;
    public SpeedSound WhirrSound;

    Vector2[] _postTops = [];
    ZiplineAnchor[] anchors = [];
    int currentWalkerConnection;

    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        ziplineWalker.Kinematic = ziplineGrab.Kinematic = false;
        Vector2 direction = anchors[currentWalkerConnection].Direction;
        ziplineWalker.Velocity = ziplineGrab.Velocity = direction * Vector2.Dot(grabLimb.limb.Velocity, direction);
        SnapHandToGrip(grabLimb.connectionHJ!);
        AudioManager.Instance.PlayAt(GrabSound, ziplineGrab.Object.Position);
    }

    public void OnUngrab(GrabLimb grabLimb) { }

    IEnumerable<string> IValidatable.Validate() => Posts.Length < 2 ? ["Posts must contain at least two posts."] : [];

    /// <summary>Places the posts. <see cref="Component.OnCreated"/> would be too early, because the line can still be moved after that.</summary>
    protected override void OnStarted()
    {
        _postTops = Array.ConvertAll(Posts, PlacePost);
        anchors = [.. _postTops.Zip(_postTops.Skip(1), static (top, next) => new ZiplineAnchor(top - new Vector2(0, SagDepth), next - new Vector2(0, SagDepth)))];
        Line.Points = new Vector2[_postTops.Length + 1];
        Line.Repeats = 2 * anchors.Sum(static anchor => anchor.Length);
        Rebuild();
        this.Listen<OnInGameRestartEvent>(_ =>
        {
            if (restartZipline)
                Rebuild();
        });
    }

    /// <summary>Moves the walker on to the next section at the same speed, so it doesn't stop at the post.</summary>
    protected override void OnFixedStep()
    {
        ZiplineAnchor anchor = anchors[currentWalkerConnection];
        float speed = Vector2.Dot(ziplineWalker.Velocity, anchor.Direction);
        WhirrSound.Speed = Math.Abs(speed);
        if (currentWalkerConnection == anchors.Length - 1 || anchor.GetDistance(ziplineWalker.Object.Position) < anchor.Length)
            return;
        StartFromPost(currentWalkerConnection + 1);
        ziplineWalker.Velocity = anchors[currentWalkerConnection].Direction * speed;
    }

    /// <summary>Makes the line run through the walker.</summary>
    protected override void OnFrame() => Line.Points[currentWalkerConnection + 1] = ziplineWalker.Object.Position;

    /// <summary>Pulls a hand onto the handle, because the zipline catches hands from a short distance away.</summary>
    static void SnapHandToGrip(HingeJoint hand)
    {
        Vector2 from = hand.OtherAnchor, to = new(Math.Clamp(from.X, -HalfGripLength, HalfGripLength), 0);
        Tween.Value(hand, 0, 1, HandSnapTime, fraction => hand.OtherAnchor = Vector2.Lerp(from, to, fraction));
    }

    /// <summary>Puts the walker back at the first post.</summary>
    void Rebuild()
    {
        StartFromPost(0);
        ziplineWalker.Object.Position = anchors[0].Position + anchors[0].Direction * StartOffset;
        (ziplineGrab.Object.Position, ziplineGrab.Object.Angle) = (ziplineWalker.Object.Position - new Vector2(0, StrapLength), 0);
        (ziplineGrab.Velocity, ziplineGrab.Spin) = (default, 0);
        (ziplineWalker.Kinematic, ziplineGrab.Kinematic) = (true, activateOnGrab);
    }

    void StartFromPost(int post)
    {
        currentWalkerConnection = post;
        _postTops.AsSpan(0, post + 1).CopyTo(Line.Points);
        _postTops.AsSpan(post + 1).CopyTo(Line.Points.AsSpan(post + 2));
        ZiplineAnchor anchor = anchors[post];
        walker.Axis = Geometry.AngleOf(anchor.Direction);
        Trolley.Angle = Geometry.AngleOf(anchor.Direction.X < 0 ? -anchor.Direction : anchor.Direction) * (Trolley.Mirrored ? -1 : 1);
        bool isLast = post == anchors.Length - 1;
        (walker.OtherAnchor, walker.Min, walker.Max) = (anchor.Position, 0, isLast ? anchor.Length - EndOffset : float.PositiveInfinity);
        walker.Drive = new(0, isLast ? EndDamping : 0);
    }

    /// <summary>Creates a post and returns where the line rests on it, in world space.</summary>
    Vector2 PlacePost(Vector2 top)
    {
        var pole = Post.Create<PoleInfo>(Object);
        pole.Object.LocalPosition = new(top.X, Ground);
        pole.SetLineHeight(top.Y - Ground);
        return pole.linePoint;
    }
}
