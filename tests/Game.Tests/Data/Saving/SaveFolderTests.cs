using Mirevale.Data.Saving;

namespace Mirevale.Tests.Data.Saving;

public class SaveFolderTests
{
    /// <summary>The game was killed while it replaced the save, before or after it moved the old one away.</summary>
    [Theory]
    [InlineData(true, "old")]
    [InlineData(false, "new")]
    public void Interrupted_replacements_are_undone_or_completed(bool isOldInPlace, string expected)
    {
        using var folder = new TemporaryDataFolder();
        CreateSave(SaveFolder.Next, "new");
        if (isOldInPlace)
            CreateSave(SaveFolder.Current, "old");
        SaveFolder.FinishReplacement();
        Assert.Equal((expected, false), (ReadSave(SaveFolder.Current), Directory.Exists($"{Files.Data}/{SaveFolder.Next}")));
    }

    [Fact]
    public void The_old_save_stays_if_it_cannot_be_completed_for_the_backup()
    {
        using var folder = new TemporaryDataFolder();
        CreateSave(SaveFolder.Current, "old");
        Directory.CreateDirectory($"{Files.Data}/{SaveFolder.Current}/{SaveFolder.ProgressFile}.new");   // in the way of the final progress
        Assert.ThrowsAny<Exception>(() => Finish(static () => SaveFolder.ReplaceCurrent([], null, [], SaveFolder.Kept)));
        Assert.Equal("old", ReadSave(SaveFolder.Current));
    }

    /// <summary>Otherwise, a server could push out all backups by sending one save after another.</summary>
    [Fact]
    public void The_first_backup_of_each_day_is_kept()
    {
        using var folder = new TemporaryDataFolder();
        for (int i = 1; i <= 30; i++)
        {
            Finish(static () => SaveFolder.AddBackup([], new Dictionary<string, byte[]>()));
            File.SetLastWriteTimeUtc($"{Files.Data}/{SaveFolder.Kept}/{i}/{SaveFolder.ProgressFile}", new DateTime(2026, 1, i <= 15 ? 1 : 2));
        }
        Assert.Equal([1, 16, .. Enumerable.Range(21, 10)], SaveFolder.KeptSaves.Select(static folder => int.Parse(Path.GetFileName(folder))));
    }

    static void CreateSave(string folder, string progress)
    {
        Directory.CreateDirectory($"{Files.Data}/{folder}");
        File.WriteAllText($"{Files.Data}/{folder}/{SaveFolder.ProgressFile}", progress);
    }

    static string ReadSave(string folder) => File.ReadAllText($"{Files.Data}/{folder}/{SaveFolder.ProgressFile}");

    static void Finish(Func<Task> work)
    {
        Task task = Worker.Run(work);
        while (!task.IsCompleted)
            Loop.Frame(1);
        task.GetAwaiter().GetResult();
    }
}
