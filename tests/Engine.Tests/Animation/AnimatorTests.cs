using Engine.Tests.Content;

namespace Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    readonly ContentFolder _content = new(
        ("up.json", """{ "type": "MotionClip", "length": 1, "tracks": { "arm.Angle": [[0, 0], [1, 80]], "lamp.Color": [[0, "#FF0000"], [1, "#0000FF"]] } }"""),
        ("far.json", """{ "type": "MotionClip", "length": 2, "loop": true, "tracks": { "arm.Angle": [[0, 300], [2, 300]], "arm/hand.Angle": [[0, 10]], "lamp.Active": [[0, true], [1, false]], "lamp.alpha": [[0, 0.25]] } }"""),
        ("walk.json", """{ "type": "MotionClip", "length": 0.5, "loop": true, "events": [[0.5, "Hear", "end"], [0, "Hear", "start"], [0.25, "Count", 2], [0.1, "Nobody"]] }"""),
        ("wave.json", """{ "type": "MotionClip", "length": 1, "tracks": { "arm/hand.Angle": [[0, 0], [1, 40]] } }"""),
        ("all.json", """
            { "type": "MotionSet", "layers": [
              { "states": { "idle": {}, "up": { "clip": "up", "next": "far" }, "far": { "clip": "far" }, "walk": { "clip": "walk", "speed": "Pace" },
                "aim": { "blend": { "by": "Aim", "clips": [[0, "up"], [1, "far"], [3, "wave"]] } } } },
              { "weight": 0, "states": { "wave": { "clip": "wave" } } } ] }
            """));

    public void Dispose() => _content.Dispose();

    class Lamp : Visual
    {
        public override Box LocalBounds => default;
        internal override void Draw(IRenderer renderer, Camera camera) { }
    }

    class Ears : Component
    {
        public readonly List<string> Heard = [];
        [SceneCall] void Hear(string what) => Heard.Add(what);
        [SceneCall] void Count(int number) => Heard.Add($"{number}");
    }

    static SceneObject Figure() => new("figure") { new Animator(), new Ears(), new SceneObject("arm", turn: 5) { new SceneObject("hand", turn: 7) }, new SceneObject("lamp") { new Lamp() } };

    /// <summary>Begins anew in the test itself: before it, xunit puts a context of its own on the thread.</summary>
    static Animator Begin()
    {
        Loop.Begin();
        Templates.Add("Figure", Figure);
        var animator = Assets.Get<Template>("Figure")!.Create<Animator>();
        animator.Motions = Assets.Get<MotionSet>("all");
        return animator;
    }

    /// <summary>What is done, then the angles of arm and hand after so many tenths of a second.</summary>
    public static readonly TheoryData<string, Action<Animator>, int, float, float> Angles = new()
    {
        { "at rest", a => { }, 1, 5, 7 },
        { "a clip; what it lacks is at rest", a => a.Play("up"), 5, 40, 7 },
        { "from its middle", a => a.Play("up", from: 0.5f), 1, 48, 7 },
        { "held", a => { a.Play("up", from: 0.5f); a.Speed = 0; }, 5, 40, 7 },
        { "the next state follows", a => a.Play("up"), 11, 300, 10 },
        { "a fade in its middle goes the short way", a => { a.Play("up", from: 0.5f); a.Speed = 0; Loop.Frame(1); a.Speed = 1; a.Fade("far", 1); }, 4, 72 - 132 * 0.4f, 8.2f },
        { "a fade that is over", a => { a.Play("up"); a.Fade("far", 0.5f); }, 6, 300, 10 },
        { "a blend between two clips runs through both alike", a => { a.Set("Aim", 0.5f); a.Play("aim"); }, 3, 16 - 76 * 0.5f, 8.5f },
        { "beyond the last clip of a blend", a => { a.Set("Aim", 9); a.Play("aim"); }, 5, 5, 20 },
        { "a layer above, half seen", a => { a.Play("far"); a.SetWeight(1, 0.5f); }, 5, 300, 15 },
    };

    [Theory, MemberData(nameof(Angles))]
    public void Poses_hit_their_angles(string name, Action<Animator> act, int tenths, float arm, float hand)
    {
        Animator animator = Begin();
        act(animator);
        Loop.Frame(tenths * 6);
        SceneObject upper = animator.FindChild("arm")!;
        Assert.True(Math.Abs(Geometry.NormalizeAngle(arm - upper.LocalAngle)) < 0.01f && Math.Abs(Geometry.NormalizeAngle(hand - upper.FindChild("hand")!.LocalAngle)) < 0.01f,
            $"{name}: arm {upper.LocalAngle}, hand {upper.FindChild("hand")!.LocalAngle}");
        Assert.Empty(_content.Errors);
    }

    [Fact]
    public void A_layer_writes_every_track_of_its_clips_every_frame()
    {
        Animator animator = Begin();
        SceneObject arm = animator.FindChild("arm")!, lamp = animator.FindChild("lamp")!;
        for (int i = 0; i < 3; i++)
        {
            arm.LocalAngle *= -1;
            Loop.Frame(1);
        }
        Assert.Equal(5, arm.LocalAngle);
        animator.Play("up", from: 0.5f);
        animator.Speed = 0;
        Loop.Frame(1);
        Assert.Equal(new Color(0.5f, 0, 0.5f), lamp.Get<Lamp>()!.Color);
        animator.Play("far", from: 0.6f);
        Loop.Frame(1);
        Assert.Equal((Color.White with { A = 0.25f }, false), (lamp.Get<Lamp>()!.Color, lamp.Active));
        animator.Play("idle");
        Loop.Frame(1);
        Assert.True(lamp.Active);
        Assert.Empty(_content.Errors);
    }

    [Theory]
    [InlineData(1, 60, "start 2 end start 2 end")]
    [InlineData(1, 61, "start 2 end start 2 end start")]
    [InlineData(-1, 31, "start end 2 start end")]
    [InlineData(0, 31, "start")]
    [InlineData(12, 5, "start 2 end start 2 end")]
    public void Each_event_is_raised_once_in_each_pass(float pace, int frames, string heard)
    {
        Animator animator = Begin();
        animator.Set("Pace", pace);
        animator.Play("walk");
        Loop.Frame(frames);
        Assert.Equal(heard, string.Join(' ', animator.Get<Ears>()!.Heard));
        Assert.All(_content.Errors, error => Assert.Contains("has a method 'Nobody'", error));
        Assert.InRange(_content.Errors.Count, 0, 1);
    }

    /// <summary>Where the goal is, to which side the limb bends, whether it is mirrored; then how the two parts are seen. The first is 3 long, the second 4.</summary>
    [Theory]
    [InlineData(5, 0, true, false, 1, 53.13f, -36.87f)]
    [InlineData(5, 0, false, false, 1, -53.13f, 36.87f)]
    [InlineData(0, -5, true, false, 1, -36.87f, -126.87f)]
    [InlineData(-5, 0, true, true, 1, 126.87f, -143.13f)]
    [InlineData(9, 9, true, false, 1, 45, 45)]
    [InlineData(0.1f, 0, true, false, 1, 180, 0)]
    [InlineData(5, 0, true, false, 0.5f, 71.565f, 26.565f)]
    public void A_limb_reaches_its_goal(float x, float y, bool bendsLeft, bool mirrored, float weight, float upper, float lower)
    {
        Loop.Begin();
        SceneObject tip = new("tip", at: new(4, 0)), low = new("low", at: new(3, 0)) { tip }, up = new("up", turn: 90) { low };
        var solver = new LimbSolver { Upper = up, Lower = low, Tip = tip, BendsLeft = bendsLeft, Weight = weight };
        Scenes.Active.Add(new("body", flipped: mirrored) { up });
        Scenes.Active.Add(new("goal", at: new(x, y)) { solver });
        Loop.Frame(1);
        Assert.Equal(0, Geometry.NormalizeAngle(upper - Geometry.AngleOf(low.Position)), 1);
        Assert.Equal(0, Geometry.NormalizeAngle(lower - Geometry.AngleOf(tip.Position - low.Position)), 1);
    }

    /// <summary>Each kind of thing that goes on from frame to frame, at once.</summary>
    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        Animator animator = Begin();
        animator.Set("Aim", 0.5f);
        animator.Play("aim");
        animator.SetWeight(1, 0.5f);
        IEnumerator<After> Steps()
        {
            while (true)
            {
                yield return After.Frame;
                yield return After.Step;
            }
        }
        async Task Flow()
        {
            while (true)
                await After.Seconds(0.01);
        }
        animator.Run(Steps());
        Flow().Forget();
        animator.Object.TweenPosition(new(9, 9), 1).Repeat(-1);
        Loop.Frame(200);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Loop.Frame(600);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 600);
    }
}
