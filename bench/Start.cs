using System.Diagnostics;

namespace Bench;

/// <summary>From the start of the program to its first picture.</summary>
class Start : IBench
{
    public void Run()
    {
        string picture = Path.GetTempFileName();
        Measure.Print("start to the first picture", 5, () =>
        {
            using Process program = Process.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--scene", "Meeting", "--shot", picture]);
            program.WaitForExit();
            if (program.ExitCode != 0)
                throw new InvalidOperationException("There is no picture.");
        });
        File.Delete(picture);
    }
}
