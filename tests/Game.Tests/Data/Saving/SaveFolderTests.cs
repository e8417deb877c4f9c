using Mirevale.Data.Saving;

namespace Mirevale.Tests.Data.Saving;

public class SaveFolderTests
{
    /// <summary>Otherwise, a server could push out all backups by sending one save after another.</summary>
    [Fact]
    public void The_first_backup_of_each_day_is_kept()
    {
        using var folder = new TemporaryDataFolder();
        for (int i = 1; i <= 30; i++)
        {
            Task backup = Worker.Run(static () => SaveFolder.AddBackup([], new Dictionary<string, byte[]>()));
            while (!backup.IsCompleted)
                Loop.Frame(1);
            File.SetLastWriteTimeUtc($"{Files.Data}/{SaveFolder.Kept}/{i}/{SaveFolder.ProgressFile}", new DateTime(2026, 1, i <= 15 ? 1 : 2));
        }
        Assert.Equal([1, 16, .. Enumerable.Range(21, 10)], SaveFolder.KeptSaves.Select(static folder => int.Parse(Path.GetFileName(folder))));
    }
}
