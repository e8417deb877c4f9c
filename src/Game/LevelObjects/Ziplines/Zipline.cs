using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A line over a row of posts. A walker runs along it with whoever holds on to its handle, from post to post and never back.</summary>
public class Zipline : Component, IGrabListener, IValidatable
{
    /// <summary>In metres: where the walker waits, and how far before the last post it stops.</summary>
    const float StartOffset = 1.5f, EndOffset = 0.5f;

    /// <summary>On the last stretch, in newtons for each metre a second.</summary>
    const float EndDamping = 16;

    /// <summary>How far the walker pulls the line down.</summary>
    const float SagDepth = 0.2f;

    /// <summary>From the walker down to the handle.</summary>
    public const float StrapLength = 0.6f;

    /// <summary>Half the handle's length, and the game seconds in which a hand gets there.</summary>
    const float HalfGripLength = 0.35f, HandSnapTime = 0.3f;

    /// <summary>Where the line lies on each, in order.</summary>
    public Vector2[] Posts = [];

    /// <summary>The height at which all posts stand. What is deeper is hidden by the ground.</summary>
    public float Ground;
    public Template Post;

    /// <summary>Whether it is back at the first post when the player is back at his checkpoint.</summary>
    public bool restartZipline = true;

    /// <summary>Whether the handle hangs still until somebody takes it.</summary>
    public bool activateOnGrab;
    public Body ziplineWalker, ziplineGrab;
    public SlideJoint walker;

    /// <summary>Lies along the line.</summary>
    public SceneObject Trolley;
    public LineVisual Line;
    public AudioInfoSO GrabSound;
    public SpeedSound Whirr;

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

    IEnumerable<string> IValidatable.Validate() => Posts.Length < 2 ? ["Posts are fewer than two."] : [];

    /// <summary>Until then whoever made it may place it.</summary>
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

    /// <summary>The walker must not stop at a post, so it is handed over with the speed that it passes with.</summary>
    protected override void OnFixedStep()
    {
        ZiplineAnchor anchor = anchors[currentWalkerConnection];
        float speed = Vector2.Dot(ziplineWalker.Velocity, anchor.Direction);
        Whirr.Speed = Math.Abs(speed);
        if (currentWalkerConnection == anchors.Length - 1 || anchor.GetDistance(ziplineWalker.Object.Position) < anchor.Length)
            return;
        StartFromPost(currentWalkerConnection + 1);
        ziplineWalker.Velocity = anchors[currentWalkerConnection].Direction * speed;
    }

    /// <summary>It runs through the walker.</summary>
    protected override void OnFrame() => Line.Points[currentWalkerConnection + 1] = ziplineWalker.Object.Position;

    /// <summary>A hand is caught near the handle, too. It is drawn to it.</summary>
    static void SnapHandToGrip(HingeJoint hand)
    {
        Vector2 from = hand.OtherAnchor, to = new(Math.Clamp(from.X, -HalfGripLength, HalfGripLength), 0);
        Tween.Value(hand, 0, 1, HandSnapTime, fraction => hand.OtherAnchor = Vector2.Lerp(from, to, fraction));
    }

    /// <summary>The walker waits near the first post.</summary>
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

    /// <summary>Gives where the line lies on it in the world.</summary>
    Vector2 PlacePost(Vector2 top)
    {
        var pole = Post.Create<PoleInfo>(Object);
        pole.Object.LocalPosition = new(top.X, Ground);
        pole.SetLineHeight(top.Y - Ground);
        return pole.linePoint;
    }
}
