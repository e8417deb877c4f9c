namespace Engine.Tests;

public sealed class FilesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("files").FullName, _previousData = Files.Data;

    public FilesTests() => Files.Data = Path.Combine(_folder, "data");

    public void Dispose()
    {
        Files.Data = _previousData;
        Directory.Delete(_folder, recursive: true);
    }

    static T GetResult<T>(Task<T> task)
    {
        Loop.Frame(1);
        return task.GetAwaiter().GetResult();
    }

    [Fact]
    public void File_operations_run_in_the_order_of_the_calls()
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
        string[] names = GetResult(Files.List("Saves"));
        Assert.Equal(["Saves/a.txt", "Saves/a.txt.old", "Saves/copy.txt", "Saves/kept/d.txt"], names);
        Assert.Equal("3 2 2 d", string.Join(' ', names.Select(name => GetResult(Files.ReadText(name)))));
        Files.Delete("Saves").Forget();
        Assert.Null(GetResult(Files.Read("Saves/a.txt")));
    }

    [Fact]
    public void A_failed_write_affects_nothing_else()
    {
        Loop.Begin();
        Files.Write("a.txt", "whole").Forget();
        Files.Flush();
        string temporaryPath = Path.Combine(Files.Data, "a.txt.new");
        Directory.CreateDirectory(temporaryPath);
        Task write = Files.Write("a.txt", "half"), other = Files.Write("b.txt", "b");
        Loop.Frame(1);
        Assert.NotNull(write.Exception);   // must be read, or a later test would log it as unobserved
        Assert.True(other.IsCompletedSuccessfully);
        Assert.Equal("whole", GetResult(Files.ReadText("a.txt")));
        Directory.Delete(temporaryPath);
        File.WriteAllText(temporaryPath, "ha");   // as if the power had failed during a write
        Assert.Equal("whole", GetResult(Files.ReadText("a.txt")));
        Files.Write("a.txt", "new").Forget();
        Assert.Equal("new", GetResult(Files.ReadText("a.txt")));
        Assert.False(File.Exists(temporaryPath));
    }

    [Fact]
    public void Other_users_cannot_read_written_files()
    {
        if (OperatingSystem.IsWindows())
            return;   // Windows applies the data folder's own permissions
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
    public void Paths_outside_the_data_folder_are_rejected(string name) => Assert.IsType<ArgumentException>(Record.Exception(() => { Files.Write(name, "x"); }));

    [Fact]
    public void Preferences_survive_restarts_and_a_corrupt_file()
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
    public void Preferences_that_fail_to_save_are_written_later()
    {
        Loop.Begin();
        string temporaryPath = Path.Combine(Files.Data, "prefs.json.new");
        Directory.CreateDirectory(temporaryPath);
        Prefs.Set("name", "Anna");
        Prefs.Save();
        Loop.Frame(1);
        Directory.Delete(temporaryPath);
        Loop.End();
        Loop.Begin();
        Assert.Equal("Anna", Prefs.Text("name"));
    }
}
