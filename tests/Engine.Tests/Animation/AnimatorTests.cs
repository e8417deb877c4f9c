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

    class EventReceiver : Component
    {
        public readonly List<string> Received = [];
        [SceneCall] void Hear(string text) => Received.Add(text);
        [SceneCall] void Count(int number) => Received.Add($"{number}");
    }

    static SceneObject CreateFigure() => new("figure") { new Animator(), new EventReceiver(), new SceneObject("arm", angle: 5) { new SceneObject("hand", angle: 7) }, new SceneObject("lamp") { new Lamp() } };

    /// <summary>Starts the loop and creates an animated figure.</summary>
    static Animator CreateAnimator()
    {
        Loop.Begin();
        Templates.Add("Figure", CreateFigure);
        var animator = Assets.Get<Template>("Figure")!.Create<Animator>();
        animator.Motions = Assets.Get<MotionSet>("all");
        return animator;
    }

    /// <summary>An action on the animator, the playing time in tenths of a second, and the expected angles of the arm and the hand.</summary>
    public static readonly TheoryData<string, Action<Animator>, int, float, float> AngleCases = new()
    {
        { "at rest", a => { }, 1, 5, 7 },
        { "a clip that doesn't move the hand", a => a.Play("up"), 5, 40, 7 },
        { "a clip from its middle", a => a.Play("up", startProgress: 0.5f), 1, 48, 7 },
        { "a paused clip", a => { a.Play("up", startProgress: 0.5f); a.Speed = 0; }, 5, 40, 7 },
        { "the next state follows", a => a.Play("up"), 11, 300, 10 },
        { "a fade in progress, which turns limbs the shorter way", a => { a.Play("up", startProgress: 0.5f); a.Speed = 0; Loop.Frame(1); a.Speed = 1; a.Fade("far", 1); }, 4, 72 - 132 * 0.4f, 8.2f },
        { "after a fade", a => { a.Play("up"); a.Fade("far", 0.5f); }, 6, 300, 10 },
        { "a blend of two clips", a => { a.Set("Aim", 0.5f); a.Play("aim"); }, 3, 16 - 76 * 0.5f, 8.5f },
        { "beyond the last clip of a blend", a => { a.Set("Aim", 9); a.Play("aim"); }, 5, 5, 20 },
        { "an upper layer with half its weight", a => { a.Play("far"); a.SetWeight(1, 0.5f); }, 5, 300, 15 },
    };

    [Theory, MemberData(nameof(AngleCases))]
    public void Animations_turn_limbs_to_the_expected_angles(string name, Action<Animator> act, int tenthsOfSecond, float armAngle, float handAngle)
    {
        Animator animator = CreateAnimator();
        act(animator);
        Loop.Frame(tenthsOfSecond * 6);
        SceneObject arm = animator.FindChild("arm")!;
        Assert.True(Math.Abs(Geometry.NormalizeAngle(armAngle - arm.LocalAngle)) < 0.01f && Math.Abs(Geometry.NormalizeAngle(handAngle - arm.FindChild("hand")!.LocalAngle)) < 0.01f,
            $"{name}: arm {arm.LocalAngle}, hand {arm.FindChild("hand")!.LocalAngle}");
        Assert.Empty(_content.Errors);
    }

    [Fact]
    public void Layers_write_every_track_of_their_clips_in_every_frame()
    {
        Animator animator = CreateAnimator();
        SceneObject arm = animator.FindChild("arm")!, lamp = animator.FindChild("lamp")!;
        for (int i = 0; i < 3; i++)
        {
            arm.LocalAngle *= -1;
            Loop.Frame(1);
        }
        Assert.Equal(5, arm.LocalAngle);
        animator.Play("up", startProgress: 0.5f);
        animator.Speed = 0;
        Loop.Frame(1);
        Assert.Equal(new Color(0.5f, 0, 0.5f), lamp.Get<Lamp>()!.Color);
        animator.Play("far", startProgress: 0.6f);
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
    public void Clip_events_are_raised_once_per_loop(float speed, int frames, string expected)
    {
        Animator animator = CreateAnimator();
        animator.Set("Pace", speed);
        animator.Play("walk");
        Loop.Frame(frames);
        Assert.Equal(expected, string.Join(' ', animator.Get<EventReceiver>()!.Received));
        Assert.All(_content.Errors, error => Assert.Contains("calls 'Nobody'", error));
        Assert.InRange(_content.Errors.Count, 0, 1);
    }

    /// <summary>The limb's upper part is 3 m long, its lower part 4 m.</summary>
    [Theory]
    [InlineData(5, 0, true, false, 1, 53.13f, -36.87f)]
    [InlineData(5, 0, false, false, 1, -53.13f, 36.87f)]
    [InlineData(0, -5, true, false, 1, -36.87f, -126.87f)]
    [InlineData(-5, 0, true, true, 1, 126.87f, -143.13f)]
    [InlineData(9, 9, true, false, 1, 45, 45)]
    [InlineData(0.1f, 0, true, false, 1, 180, 0)]
    [InlineData(5, 0, true, false, 0.5f, 71.565f, 26.565f)]
    public void Limbs_reach_their_target(float x, float y, bool bendsLeft, bool mirrored, float weight, float upperAngle, float lowerAngle)
    {
        Loop.Begin();
        SceneObject tip = new("tip", position: new(4, 0)), lower = new("low", position: new(3, 0)) { tip }, upper = new("up", angle: 90) { lower };
        var solver = new LimbSolver { Upper = upper, Lower = lower, Tip = tip, BendsLeft = bendsLeft, Weight = weight };
        Scenes.Active.Add(new("body", flipped: mirrored) { upper });
        Scenes.Active.Add(new("goal", position: new(x, y)) { solver });
        Loop.Frame(1);
        Assert.Equal(0, Geometry.NormalizeAngle(upperAngle - Geometry.AngleOf(lower.Position)), 1);
        Assert.Equal(0, Geometry.NormalizeAngle(lowerAngle - Geometry.AngleOf(tip.Position - lower.Position)), 1);
    }

    /// <summary>Runs a blended animation, a coroutine, a task and a tween at the same time.</summary>
    [Fact]
    public void Steady_frames_allocate_nothing()
    {
        Animator animator = CreateAnimator();
        animator.Set("Aim", 0.5f);
        animator.Play("aim");
        animator.SetWeight(1, 0.5f);
        IEnumerator<After> StepForever()
        {
            while (true)
            {
                yield return After.Frame;
                yield return After.Step;
            }
        }
        async Task WaitForever()
        {
            while (true)
                await After.Seconds(0.01);
        }
        animator.Run(StepForever());
        WaitForever().Forget();
        animator.Object.TweenPosition(new(9, 9), 1).Repeat(-1);
        Loop.Frame(200);
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        Loop.Frame(600);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - bytesBefore, 0, 600);
    }
}
