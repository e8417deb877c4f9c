using System.Diagnostics;

namespace Mirevale.Tests;

public sealed class ProgramTests : IDisposable
{
    const string Script = """
        tap hud/drop
        until demo.count is 1 within 3
        wait 1.5
        shot end.png
        print demo.state
        """;

    const string TextColor = "DEF4FF";   // the UI's cream text colour, as BGR

    readonly VirtualScreen _screen = new();
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [LinuxFact]
    public void Scripts_end_the_same_with_and_without_a_window()
    {
        File.WriteAllText(Path.Combine(_folder, "script.txt"), Script);
        (string State, string Picture)[] results = [PlayScript(), PlayScript("--headless"), PlayScript(), PlayScript("--headless")];
        Assert.Single(results.Distinct());
        Assert.StartsWith("demo.state is <", results[0].State);

        (string, string) PlayScript(params string[] options)
        {
            using Process program = Start([.. options, "--script", "script.txt"]);
            string state = program.StandardOutput.ReadToEnd();
            program.WaitForExit();
            Assert.Equal((0, ""), (program.ExitCode, program.StandardError.ReadToEnd()));
            return (state, Convert.ToHexString(File.ReadAllBytes(Path.Combine(_folder, "end.png"))));
        }
    }

    [LinuxFact]
    public void Clicks_reach_the_scene_and_closing_the_window_ends_the_program()
    {
        using Process program = Start("--dev");
        nint window = _screen.WaitForWindow("Mirevale");
        string CaptureCounter() => _screen.Capture(window, 76, 32, 44, 32);
        Assert.True(_screen.WaitFor(() => CaptureCounter().Contains(TextColor)));
        string before = CaptureCounter();
        _screen.Click(window, 1160, 650);
        Assert.True(_screen.WaitFor(() => CaptureCounter() != before));
        _screen.Close(program, window);
        Assert.Equal(0, program.ExitCode);
        Assert.True(Directory.Exists(Path.Combine(_folder, VirtualScreen.DataHome, "Mirevale")));
    }

    [LinuxFact]
    public void The_window_opens_where_it_was_closed()
    {
        using Process windowManager = _screen.Start("evilwm", _folder, "-fn", "fixed", "-bw", "0");
        OpenWindow(window =>
        {
            _screen.Move(window, 100, 60, 800, 450);
            Assert.True(_screen.WaitForBounds(window, 100, 60, 800, 450));
        });
        OpenWindow(window =>
        {
            Assert.True(_screen.WaitForBounds(window, 100, 60, 800, 450));
            _screen.Press("F11");
            Assert.True(_screen.WaitForBounds(window, 0, 0, 1280, 800));
        });
        OpenWindow(window =>
        {
            Assert.True(_screen.WaitForBounds(window, 0, 0, 1280, 800));
            _screen.Press("alt+Return");
            Assert.True(_screen.WaitForBounds(window, 100, 60, 800, 450));
        });

        void OpenWindow(Action<nint> action)
        {
            using Process program = Start();
            nint window = _screen.WaitForWindow("Mirevale");
            action(window);
            _screen.Close(program, window);
        }
    }

    [LinuxFact]
    public void The_game_is_saved_when_the_user_logs_out()
    {
        string save = Path.Combine(_folder, "Data", "GameData.json");
        using Process program = _screen.Start("dotnet", _folder, Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--data", _folder);
        Assert.True(_screen.WaitFor(() => File.Exists(save)));
        string firstSave = File.ReadAllText(save);

        Process.Start("sh", ["-c", $"kill -TERM {program.Id}"]).Dispose();
        program.WaitForExit();

        Assert.Equal(0, program.ExitCode);
        Assert.NotEqual(firstSave, File.ReadAllText(save));
    }

    Process Start(params string[] arguments) => _screen.Start("dotnet", _folder, [Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--scene", "EngineDemo", .. arguments]);
}
