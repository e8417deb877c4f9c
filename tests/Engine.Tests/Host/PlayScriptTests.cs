namespace Engine.Tests;

public class PlayScriptTests : IDisposable
{
    /// <summary>Records the game's input, and offers probes and commands to scripts.</summary>
    class InputRecorder : Component
    {
        public static float RightHeldTime;
        public static string Strokes = "", Text = "";

        protected override void OnFrame()
        {
            if (Input.Held(Key.Right))
                RightHeldTime += Clock.RealDelta;
            if (Input.Pointer.Pressed)
                Strokes += $"{Input.Pointer.Position.X}-";
            if (Input.Pointer.Released)
                Strokes += $"{Input.Pointer.Position.X} ";
            foreach (InputQueue.Event e in Input.Queue.Events)
                Text += e.Text;
        }

        [AtStart] static void Reset() => (RightHeldTime, Strokes, Text) = (0, "", "");
        [Probe("witness.held")] static float HeldTimeProbe => RightHeldTime;
        [Probe("witness.strokes")] static string GetStrokes() => Strokes.Trim();
        [Probe("witness.text")] static string TypedText => Text;
        [Command("witness.complain")] static void LogError() => EngineLog.Error("Something is odd.");
        [Command("witness.log")] static void LogLevelName(LogLevel level) => EngineLog.Error($"{level}");
        [Command("witness.stay")] static void DelayQuit(int seconds) => App.BeforeQuit = async () =>
        {
            await After.RealSeconds(seconds);
            Text = "stayed";
        };
    }

    class Button : Component, IClick
    {
        public void OnClick(UiPointer pointer) => InputRecorder.Text += Object.Name;
    }

    static SceneObject CreatePage() => new("page")
    {
        new Canvas(),
        new SceneObject("open") { UiRect.At(Anchor.BottomLeft, new(200, 100)), new Image(), new Button(), new SceneObject("text") { new Label { Text = "Open" } } },
        new SceneObject("covered") { UiRect.At(Anchor.Center, new(200, 100)), new Image(), new Button() },
        new SceneObject("lid") { UiRect.At(Anchor.Center, new(50, 50)), new Image() },
        new SceneObject("disabled") { UiRect.At(Anchor.TopRight, new(200, 100)), new Image(), new Button(), new UiGroup { Interactable = false } },
        new SceneObject("outside") { UiRect.At(Anchor.TopRight, new(200, 100), new(300, 0)), new Image(), new Button() },
    };

    /// <summary>Unique to this process, because several test processes save screenshots in this folder.</summary>
    static readonly string ScriptName = $"test{Environment.ProcessId}";

    readonly TextWriter _previousError = Console.Error;
    readonly StringWriter _errorOutput = new();

    public PlayScriptTests()
    {
        Console.SetError(_errorOutput);
    }

    public void Dispose()
    {
        Console.SetError(_previousError);
        foreach (string picture in Directory.GetFiles(".", $"{ScriptName}-line*.png"))
            File.Delete(picture);
    }

    [Fact]
    public void Scripted_input_reaches_the_game_like_real_input() => Assert.Equal((0, ""), Run("""
        hold Right 0.5               # real seconds
        expect witness.held > 0.49
        expect witness.held < 0.55
        tap 640 360
        drag 100 20 to 300 20 in 0.2
        finger 2 down 250 7
        finger 2 move 260 9
        finger 2 up
        expect witness.strokes is 640-640 100-300 250-260
        type "Anna # 1"
        until witness.text is "Anna # 1" within 1
        tap page/open
        expect witness.text is "Anna # 1open"
        allow "odd"
        do witness.complain
        wait 2 frames
        quit
        expect witness.held is never
        """));

    [Theory]
    [InlineData(1, "stayed")]
    [InlineData(60, "")]
    public void Quitting_waits_for_unfinished_work_but_not_forever(int seconds, string expected)
    {
        Assert.Equal((0, ""), Run($"do witness.stay {seconds}\nquit"));
        Assert.Equal(expected, InputRecorder.Text);
    }

    [Theory]
    [InlineData("Unknown command or wrong arguments.", "jump 3")]
    [InlineData("There is no key 'Rihgt'.", "hold Rihgt 1")]
    [InlineData("There is no key '4'.", "press 4")]   // keys can't be given as numbers
    [InlineData("Finger 2 is not down.", "finger 2 up")]
    [InlineData("There is no probe 'witness.hold'.", "expect witness.hold > 1")]
    [InlineData("Usage: witness.complain", "do witness.complain loudly")]
    [InlineData("There is no LogLevel 'Loud'.", "do witness.log Loud")]
    [InlineData("witness.held is 0.", "expect witness.held > 1")]
    [InlineData("There is no 'close' to tap.", "tap close")]
    [InlineData("'covered' is covered by 'page/lid'.", "tap covered")]
    [InlineData("'page/disabled' is disabled.", "tap page/disabled")]
    [InlineData("'outside' is outside the window or ignores the pointer.", "tap outside")]
    [InlineData("Timed out after 2 seconds. witness.held is 0.", "until witness.held > 1 within 2")]
    [InlineData("The game logged an error: Something is odd.", "do witness.complain")]
    public void The_first_failure_stops_the_script_with_its_line_and_a_screenshot(string message, string commands)
    {
        (int exitCode, string output) = Run("\n" + commands);
        int line = commands.Split('\n').Length + 1;
        Assert.Equal(1, exitCode);
        Assert.StartsWith($"{ScriptName}, line {line}: {commands.Split('\n')[^1]}\n{message}\n", output);
        using Texture? picture = Texture.Decode(File.ReadAllBytes($"{ScriptName}-line{line}.png"));
        Assert.Equal((320, 180), (picture?.Width, picture?.Height));
    }

    (int, string) Run(string script)
    {
        var play = new Play(new HeadlessHost(new StartOptions { Size = new(320, 180) }), static () =>
        {
            Scenes.Active.Add(new SceneObject { new InputRecorder() });
            Scenes.Active.Add(CreatePage());
            return Task.CompletedTask;
        });
        EngineLog.Sink = static (_, _) => { };
        int exitCode = new PlayScript(ScriptName, script.Split('\n')).Run(play);
        EngineLog.Sink = EngineLog.WriteToConsole;
        return (exitCode, _errorOutput.ToString());
    }
}
