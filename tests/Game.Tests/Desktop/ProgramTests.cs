using System.Diagnostics;

namespace Mirevale.Tests;

public sealed class ProgramTests : IDisposable
{
    const string Script = """
        tap hud/drop
        until meeting.count is 1 within 3
        wait 1.5
        shot end.png
        print meeting.state
        """;

    /// <summary>Of texts, as a screen stores it.</summary>
    const string Cream = "DEF4FF";

    readonly VirtualScreen _screen = new();
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [OnLinux]
    public void A_script_ends_the_same_in_a_window_and_without()
    {
        File.WriteAllText(Path.Combine(_folder, "script.txt"), Script);
        (string State, string Picture)[] ends = [PlayScript(), PlayScript("--headless"), PlayScript(), PlayScript("--headless")];
        Assert.Single(ends.Distinct());
        Assert.StartsWith("meeting.state is <", ends[0].State);

        (string, string) PlayScript(params string[] options)
        {
            using Process program = Start([.. options, "--script", "script.txt"]);
            string state = program.StandardOutput.ReadToEnd();
            program.WaitForExit();
            Assert.Equal((0, ""), (program.ExitCode, program.StandardError.ReadToEnd()));
            return (state, Convert.ToHexString(File.ReadAllBytes(Path.Combine(_folder, "end.png"))));
        }
    }

    [OnLinux]
    public void A_click_moves_the_scene_and_the_closed_window_ends_the_program()
    {
        using Process program = Start("--dev");
        nint window = _screen.Window("Mirevale");
        string Count() => _screen.Look(window, 76, 32, 44, 32);
        Assert.True(_screen.Until(() => Count().Contains(Cream)));
        string before = Count();
        _screen.Click(window, 1160, 650);
        Assert.True(_screen.Until(() => Count() != before));
        _screen.Close(program, window);
        Assert.Equal(0, program.ExitCode);
        Assert.True(Directory.Exists(Path.Combine(_folder, VirtualScreen.DataHome, "Mirevale")));
    }

    [OnLinux]
    public void The_window_opens_as_it_was_left()
    {
        using Process manager = _screen.Start("evilwm", _folder, "-fn", "fixed", "-bw", "0");
        Open(window =>
        {
            _screen.Move(window, 100, 60, 800, 450);
            Assert.True(_screen.IsAt(window, 100, 60, 800, 450));
        });
        Open(window =>
        {
            Assert.True(_screen.IsAt(window, 100, 60, 800, 450));
            _screen.Press("F11");
            Assert.True(_screen.IsAt(window, 0, 0, 1280, 800));
        });
        Open(window =>
        {
            Assert.True(_screen.IsAt(window, 0, 0, 1280, 800));
            _screen.Press("alt+Return");
            Assert.True(_screen.IsAt(window, 100, 60, 800, 450));
        });

        void Open(Action<nint> play)
        {
            using Process program = Start();
            nint window = _screen.Window("Mirevale");
            play(window);
            _screen.Close(program, window);
        }
    }

    [OnLinux]
    public void A_player_who_logs_out_has_his_game_saved()
    {
        string save = Path.Combine(_folder, "Data", "GameData.json");
        using Process program = _screen.Start("dotnet", _folder, Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--data", _folder);
        Assert.True(_screen.Until(() => File.Exists(save)));
        string firstSave = File.ReadAllText(save);

        Process.Start("sh", ["-c", $"kill -TERM {program.Id}"]).Dispose();
        program.WaitForExit();

        Assert.Equal(0, program.ExitCode);
        Assert.NotEqual(firstSave, File.ReadAllText(save));
    }

    Process Start(params string[] arguments) => _screen.Start("dotnet", _folder, [Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--scene", "Meeting", .. arguments]);
}
