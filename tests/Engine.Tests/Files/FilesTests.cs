namespace Engine.Tests;

public sealed class FilesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("files").FullName, _before = Files.Data;

    public FilesTests() => Files.Data = Path.Combine(_folder, "data");

    public void Dispose()
    {
        Files.Data = _before;
        Directory.Delete(_folder, recursive: true);
    }

    static T Wait<T>(Task<T> task)
    {
        Loop.Frame(1);
        return task.GetAwaiter().GetResult();
    }

    [Fact]
    public void Changes_are_made_in_the_order_of_the_calls()
    {
        Loop.Begin();
        Files.Write("Saves/a.txt", "1", keepOld: true).Forget();
        Files.Write("Saves/a.txt", "2", keepOld: true).Forget();
        Files.Copy("Saves/a.txt", "Saves/copy.txt").Forget();
        Files.Write("Saves/a.txt", "3", keepOld: true).Forget();
        Files.Write("Saves/b.txt", "b", keepOld: true).Forget();
        Files.Delete("Saves/b.txt").Forget();
        Files.Write("Saves/kept/b.txt", "b").Forget();
        Files.Write("Trial/d.txt", "d").Forget();
        Files.Move("Trial", "Saves/kept").Forget();
        string[] names = Wait(Files.List("Saves"));
        Assert.Equal(["Saves/a.txt", "Saves/a.txt.old", "Saves/copy.txt", "Saves/kept/d.txt"], names);
        Assert.Equal("3 2 2 d", string.Join(' ', names.Select(name => Wait(Files.ReadText(name)))));
        Files.Delete("Saves").Forget();
        Assert.Null(Wait(Files.Read("Saves/a.txt")));
    }

    [Fact]
    public void A_write_that_fails_costs_nothing_but_itself()
    {
        Loop.Begin();
        Files.Write("a.txt", "whole").Forget();
        Files.Flush();
        string unfinished = Path.Combine(Files.Data, "a.txt.new");
        Directory.CreateDirectory(unfinished);
        Task write = Files.Write("a.txt", "half"), other = Files.Write("b.txt", "b");
        Loop.Frame(1);
        Assert.NotNull(write.Exception);   // a failure that nobody has looked at would be logged in some later test
        Assert.True(other.IsCompletedSuccessfully);
        Assert.Equal("whole", Wait(Files.ReadText("a.txt")));
        Directory.Delete(unfinished);
        File.WriteAllText(unfinished, "ha");   // as a power cut leaves it
        Assert.Equal("whole", Wait(Files.ReadText("a.txt")));
        Files.Write("a.txt", "new").Forget();
        Assert.Equal("new", Wait(Files.ReadText("a.txt")));
        Assert.False(File.Exists(unfinished));
    }

    [Fact]
    public void Others_on_the_machine_can_t_read_what_is_written()
    {
        if (OperatingSystem.IsWindows())
            return;   // there the folder sees to it
        Loop.Begin();
        Files.Write("a.txt", "secret", keepOld: true).Forget();
        Files.Flush();
        foreach (string name in (string[])["a.txt", "a.txt.old"])
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Files.Data, name)));
    }

    [Theory]
    [InlineData("../x")]
    [InlineData("a/../../x")]
    [InlineData("..\\x")]
    [InlineData("/etc/x")]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("../maps2/x")]
    public void A_name_that_leads_out_of_its_folder_is_refused(string name) => Assert.IsType<ArgumentException>(Record.Exception(() => { Files.Write(name, "x"); }));

    [Fact]
    public void Preferences_outlive_a_start_and_a_broken_file()
    {
        Loop.Begin();
        Prefs.Set("count", -3);
        Prefs.Save();
        Prefs.Set("name", "Anna");
        Loop.End();
        Loop.Begin();
        Assert.Equal((-3, "Anna", 7, ""), (Prefs.Int("count"), Prefs.Text("name"), Prefs.Int("name", 7), Prefs.Text("none")));
        File.WriteAllText(Path.Combine(Files.Data, "prefs.json"), "{ \"cou");
        Loop.Begin();
        Assert.Equal(-3, Prefs.Int("count"));
        Prefs.DeleteAll();
        Assert.Equal(0, Prefs.Int("count"));
    }

    [Fact]
    public void Preferences_that_find_no_room_are_written_later()
    {
        Loop.Begin();
        string unfinished = Path.Combine(Files.Data, "prefs.json.new");
        Directory.CreateDirectory(unfinished);
        Prefs.Set("name", "Anna");
        Prefs.Save();
        Loop.Frame(1);
        Directory.Delete(unfinished);
        Loop.End();
        Loop.Begin();
        Assert.Equal("Anna", Prefs.Text("name"));
    }
}
