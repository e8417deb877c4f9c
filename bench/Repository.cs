using System.Runtime.CompilerServices;

namespace Bench;

static class Repository
{
    public static readonly string Content = Path.Combine(Path.GetDirectoryName(Here())!, "../content");

    static string Here([CallerFilePath] string file = "") => file;
}
