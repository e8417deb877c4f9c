using System.Text;

namespace Engine.Tests.FileTests;

public sealed class FilesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("files").FullName;

    public FilesTests() => Files.Data = Path.Combine(_folder, "data");
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task Changes_are_made_in_the_order_of_the_calls()
    {
        Loop.Begin();
        Task first = Files.Write("Saves/a.txt", "1", keepOld: true), second = Files.Write("Saves/a.txt", "2", keepOld: true);
        Files.Copy("Saves/a.txt", "Saves/copy.txt").Forget();
        Files.Write("Saves/a.txt", "3", keepOld: true).Forget();
        Files.Write("Saves/b.txt", "b").Forget();
        Files.Delete("Saves/b.txt").Forget();
        Task<string[]> names = Files.List("Saves");
        Loop.Frame(1);
        await Task.WhenAll(first, second);
        Assert.Equal(["Saves/a.txt", "Saves/a.txt.old", "Saves/copy.txt"], await names);
        Assert.Equal("3 2 2", string.Join(' ', (await names).Select(name => File.ReadAllText(Path.Combine(Files.Data, name)))));
    }
}
